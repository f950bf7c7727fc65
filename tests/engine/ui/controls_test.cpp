#include "engine/device/keyboard.h"
#include "engine/ui/button.h"
#include "engine/ui/dropdown.h"
#include "engine/ui/scroll_area.h"
#include "engine/ui/slider.h"
#include "engine/ui/text_input.h"
#include "engine/ui/toggle.h"
#include "tests/engine/ui/user_interface.h"

namespace {

struct Controls : UserInterface, Living {
    std::string Heard; // of the changes that controls tell

    static void Drag(Vector2 from, std::initializer_list<Vector2> to) {
        TouchDevice::Mouse().PutDown(from);
        Frame();
        for (Vector2 point : to) {
            TouchDevice::Mouse().PutMove(point);
            Frame();
        }
        TouchDevice::Mouse().PutUp();
        Frame();
    }
    std::string Told() { return std::exchange(Heard, ""); }

    void OnValue(float value) { Heard += fmt::format("{:.2g} ", value); }
    void OnChoice(int value) { Heard += fmt::format("{} ", value); }
    void OnText(const std::string& text) { Heard += text + " "; }
};

} // namespace

// ---- Sliders

TEST_F(Controls, SliderTellsWhatDiffers) {
    Slider& slider = *Make(R"({ "Canvas": {}, "Children": [ { "UiRect": { "Size": [200, 50] },
        "Slider": { "Value": 0.5, "Fill": "Fill", "Knob": "Knob" }, "Children": [
            { "Name": "Fill", "Image": {} }, { "Name": "Knob", "UiRect": { "Size": [40, 40] } } ] } ] })")
                          .FindBelow<Slider>();
    slider.Changed.Subscribe(this, &Controls::OnValue);
    slider.SetValue(0.5f);
    slider.SetValueSilently(0.6f);
    EXPECT_EQ(Told(), "");
    slider.SetValue(0.7f);
    slider.SetValue(7);
    slider.SetValue(8);
    slider.SetValue(-1);
    slider.SetValue(std::nanf(""));
    EXPECT_EQ(Told(), "0.7 1 0 ");

    Tap({1010, 540});
    EXPECT_EQ(Told(), "0.75 ");
    EXPECT_EQ(slider.Object().FindBelow<Image>()->Fill(), 0.75f);
    ExpectNear(slider.Object().FindObject("Knob")->Position().XY(), {1010, 540});
    Drag({1000, 540}, {{990, 540}, {950, 540}, {500, 900}}); // takes the knob beside its middle
    EXPECT_EQ(Told(), "0.5 0 ");

    slider.SetInteractable(false);
    Tap({1010, 540});
    EXPECT_EQ(slider.Value(), 0);
}

// ---- Toggles

TEST_F(Controls, TogglesOfAGroupChooseOne) {
    SceneObject& group = Make(R"({ "Canvas": {}, "ToggleGroup": {}, "Children": [
        { "Name": "1", "UiRect": { "Size": [50, 50], "Position": [-100, 0] }, "Toggle": { "IsOn": true, "On": "On" },
          "Children": [ { "Name": "On" } ] },
        { "Name": "2", "UiRect": { "Size": [50, 50] }, "Toggle": {} },
        { "Name": "3", "UiRect": { "Size": [50, 50], "Position": [100, 0] }, "Toggle": {} } ] })");
    std::vector<Toggle*> toggles;
    group.FindAllBelow(toggles);
    for (Toggle* toggle : toggles)
        toggle->Changed.Subscribe(
            this, [this, toggle](bool) { Heard += toggle->Object().Name() + (toggle->IsOn() ? "+ " : "- "); });
    auto* choice = group.Find<ToggleGroup>();
    EXPECT_EQ(choice->Chosen(), toggles[0]);

    Tap({960, 540});
    EXPECT_EQ(Told(), "1- 2+ ");
    EXPECT_FALSE(group.FindObject("On")->IsActive());
    Tap({960, 540}); // one is always chosen
    EXPECT_EQ(Told(), "");
    toggles[2]->SetOnSilently(true);
    EXPECT_EQ(Told(), "");
    EXPECT_EQ(choice->Chosen(), toggles[2]);
    toggles[0]->SetOn(true);
    EXPECT_EQ(Told(), "3- 1+ ");
    EXPECT_TRUE(group.FindObject("On")->IsActive());
}

// ---- Scroll areas

namespace {

// A window 100 x 100 in the middle of the screen, onto a column of three rows, 80 high each.
struct ScrollAreas : Controls {
    ScrollArea& Area = *Make(R"({ "Canvas": {}, "Children": [
        { "Name": "List", "UiRect": { "Size": [100, 100] }, "ScrollArea": { "Content": "Rows" }, "Children": [
            { "Name": "Rows", "UiRect": { "Anchor": "StretchTop", "Pivot": "Top" }, "ColumnLayout": {}, "Children": [
                { "Name": "1", "UiRect": { "Size": [100, 80] }, "Button": {} },
                { "Name": "2", "UiRect": { "Size": [100, 80] }, "Button": {} },
                { "Name": "3", "UiRect": { "Size": [100, 80] }, "Button": {} } ] } ] },
        { "Name": "Bar", "UiRect": { "Size": [20, 100], "Position": [80, 0] }, "ScrollBar": { "Area": "List", "Thumb": "Thumb" },
          "Children": [ { "Name": "Thumb", "UiRect": { "Anchor": "Stretch" } } ] } ] })")
                            .FindBelow<ScrollArea>();
    UiRect& Row(const char* name) const { return *UiRect::Find(*Area.Object().FindObject(name)); }
    float Top() const { return Area.Content()->WorldArea().Max.Y - 590; }

    void SetUp() override {
        Frame();
        Area.Changed.Subscribe(this, [this](Vector2) { Heard += fmt::format("{:.2g} ", Area.Position().Y); });
    }
};

} // namespace

TEST_F(ScrollAreas, StandWhereTheyAreTold) {
    EXPECT_EQ(Area.Position(), (Vector2{0, 1}));
    Area.SetVerticalPosition(0);
    EXPECT_NEAR(Top(), 140, 0.01f);
    Area.SetVerticalPosition(0.5f);
    Frame();
    EXPECT_EQ(Told(), "0.5 ");
    Frame();
    EXPECT_EQ(Told(), "");
    Area.Show(Row("3"));
    EXPECT_NEAR(Top(), 140, 0.01f);
    Area.Show(Row("2"));
    EXPECT_NEAR(Top(), 80, 0.01f);
    Area.Show(Row("2"));
    EXPECT_NEAR(Top(), 80, 0.01f);
}

TEST_F(ScrollAreas, FollowARowThatChangesItsHeight) {
    Row("3").SetSize({100, 180});
    Frame();
    EXPECT_EQ(Area.Position().Y, 1);
    Area.SetVerticalPosition(0);
    EXPECT_NEAR(Top(), 240, 0.01f);
    Row("3").SetSize({100, 80}); // nothing is left below: the end comes back into view
    for (int i = 0; i < 60; i++) Frame();
    EXPECT_NEAR(Top(), 140, 0.01f);
    Row("2").Object().Destroy();
    Row("3").Object().Destroy();
    for (int i = 0; i < 60; i++) Frame();
    EXPECT_NEAR(Top(), 0, 0.01f);
    EXPECT_EQ(Area.Position().Y, 1);
}

TEST_F(ScrollAreas, MoveWithAFingerAndOnByThemselves) {
    int clicks = 0;
    Row("1").Object().Find<Button>()->Clicked.Subscribe(this, [&clicks] { clicks++; });
    Tap({960, 560});
    EXPECT_EQ(clicks, 1);
    Drag({960, 500}, {{960, 530}, {960, 540}, {960, 550}});
    EXPECT_EQ(clicks, 1);
    float atEnd = Top();
    EXPECT_GE(atEnd, 20);
    for (int i = 0; i < 100; i++) Frame();
    EXPECT_GT(Top(), atEnd + 20);
    float top = Top();
    Frame();
    EXPECT_EQ(Top(), top); // it has come to rest

    Area.SetVerticalPosition(1);
    Drag({960, 580}, {{960, 540}, {960, 500}, {960, 500}, {960, 500}, {960, 500}}); // pulled too far
    EXPECT_LT(Top(), -10);
    for (int i = 0; i < 100; i++) Frame();
    EXPECT_NEAR(Top(), 0, 0.01f);

    Drag({960, 500}, {{960, 550}, {960, 550}, {960, 550}, {960, 550}, {960, 550}, {960, 550}, {960, 550}, {960, 550}});
    top = Top();
    for (int i = 0; i < 50; i++) Frame();
    EXPECT_NEAR(Top(), top, 10); // a finger that rests before it goes throws nothing
}

TEST_F(ScrollAreas, HaveABar) {
    UiRect& thumb = *UiRect::Find(*Stage::Running()->FindObject("Thumb"));
    Frame();
    ExpectNear(thumb.WorldArea(), {{1030, 490 + 58.3333f}, {1050, 590}});
    Drag({1040, 580}, {{1040, 550}, {1040, 400}});
    EXPECT_EQ(Area.Position().Y, 0);
    Frame();
    ExpectNear(thumb.WorldArea(), {{1030, 490}, {1050, 490 + 41.6667f}});
    Row("2").Object().Destroy();
    Row("3").Object().Destroy();
    Frame();
    Frame();
    EXPECT_FALSE(thumb.Object().IsActive());
}

// ---- Text inputs

namespace {

struct TextInputs : Controls {
    TextInput& Field = *Make(R"({ "Canvas": {}, "Children": [
        { "Name": "Field", "UiRect": { "Size": [400, 60] }, "TextInput": { "Label": "Text", "Caret": "Caret", "MostLetters": 6 },
          "Children": [ { "Name": "Text", "UiRect": { "Anchor": "Stretch" }, "Label": { "Align": "Left" } },
                        { "Name": "Caret", "UiRect": { "Size": [4, 40] }, "Image": { "Shape": "Plain" } } ] } ] })")
                            .FindBelow<TextInput>();
    Image& Caret = *Field.Object().FindBelow<Image>();
    Label& Text = *Field.Object().FindBelow<Label>();

    void SetUp() override {
        Field.Changed.Subscribe(this, &Controls::OnText);
        Field.Left.Subscribe(this, [this](const std::string&) { Heard += "left "; });
    }
};

} // namespace

TEST_F(TextInputs, TakeWhatIsTypedAtTheCaret) {
    Keyboard::PutText("a"); // nobody listens
    Tap({960, 540});
    EXPECT_TRUE(Field.IsActivated());
    EXPECT_TRUE(Keyboard::IsOpen());
    EXPECT_NEAR(Caret.Place().WorldArea().Centre().X, 760, 0.1f);
    Keyboard::PutText("Жук");
    Keyboard::PutKey(KeyboardKey::Left);
    Keyboard::PutText("<i>xyz"); // three too many
    EXPECT_EQ(Told(), "Жук Жу<i>к ");
    EXPECT_EQ(Text.TextShown(), "Жу<i>к");
    EXPECT_NEAR(Caret.Place().WorldArea().Centre().X, 960 + Text.LetterArea(5).Min.X, 0.1f);
    Keyboard::PutKey(KeyboardKey::Backspace);
    Keyboard::PutKey(KeyboardKey::Delete);
    Keyboard::PutKey(KeyboardKey::Delete);
    Keyboard::PutKey(KeyboardKey::Home);
    Keyboard::PutKey(KeyboardKey::Backspace);
    Keyboard::PutKey(KeyboardKey::Delete);
    EXPECT_EQ(Told(), "Жу<iк Жу<i у<i ");

    Tap(Text.Object().ToWorld(Text.LetterArea(1).At({0.8f, 0.5f})));
    Keyboard::PutText("!");
    EXPECT_EQ(Told(), "у<!i ");
    Keyboard::PutKey(KeyboardKey::Enter);
    EXPECT_EQ(Told(), "left ");
    EXPECT_FALSE(Keyboard::IsOpen());
    EXPECT_FALSE(Caret.IsShown());
}

TEST_F(TextInputs, LastTextStandsWhenItIsSetInItsOwnChange) {
    struct Cleaner : Living {
        TextInput& Field;
        explicit Cleaner(TextInput& field) : Field(field) { Field.Changed.Subscribe(this, &Cleaner::Clean); }
        void Clean(const std::string& text) {
            std::string clean = text;
            std::erase(clean, '1');
            Field.SetText(clean);
        }
    } cleaner(Field);
    Field.Activate();
    Keyboard::PutText("ab");
    Keyboard::PutKey(KeyboardKey::Left);
    Keyboard::PutText("1c1");
    EXPECT_EQ(Field.Text(), "acb");
    Keyboard::PutText("d"); // the caret is still where it was
    EXPECT_EQ(Field.Text(), "acdb");
    Field.SetText("ab1");
    EXPECT_EQ(Field.Text(), "ab");
    Told();
    Field.SetTextSilently("silent");
    EXPECT_EQ(Told(), "");
}

TEST_F(TextInputs, LetGoOfTheKeyboard) {
    TextInput& other = *Field.Object().Copy(Field.Object().Parent()).Find<TextInput>();
    UiRect::Of(other.Object()).SetAnchoredPosition({0, 200});
    Field.Activate();
    Tap({960, 740});
    EXPECT_EQ(Told(), "left ");
    EXPECT_TRUE(other.IsActivated());
    Field.Activate();
    EXPECT_FALSE(other.IsActivated());
    EXPECT_TRUE(Keyboard::IsOpen());
    Tap({10, 10});
    EXPECT_FALSE(Keyboard::IsOpen());
    Field.Activate();
    Field.Object().Destroy();
    EXPECT_FALSE(Keyboard::IsOpen());
    other.SetInteractable(false);
    Tap({960, 740});
    EXPECT_FALSE(Keyboard::IsOpen());
}

// ---- Dropdowns

TEST_F(Controls, DropdownOffersItsChoices) {
    Dropdown& dropdown = *Make(R"({ "Canvas": {}, "Children": [
        { "Name": "Kitchen", "UiRect": { "Size": [200, 50] },
          "Dropdown": { "Label": "Chosen", "List": "List", "Window": "Window", "Entry": "Entry", "MostRows": 2 }, "Children": [
            { "Name": "Chosen", "Label": {} },
            { "Name": "List", "UiRect": { "Anchor": "Bottom", "Pivot": "Top" }, "ColumnLayout": {}, "Children": [
                { "Name": "Window", "UiRect": { "Size": [200, 40] }, "RectClip": {}, "ScrollArea": { "Content": "Rows" }, "Children": [
                    { "Name": "Rows", "UiRect": { "Anchor": "StretchTop", "Pivot": "Top" }, "ColumnLayout": {}, "Children": [
                        { "Name": "Entry", "UiRect": { "Size": [200, 40] }, "Button": {}, "Children": [ { "Label": {} } ] } ] } ] } ] } ] } ] })")
                              .FindBelow<Dropdown>();
    dropdown.Changed.Subscribe(this, &Controls::OnChoice);
    dropdown.SetChoices({"Pancakes", "Burgers", "Chinese"});
    dropdown.SetValueSilently(2);
    EXPECT_EQ(dropdown.ValueText(), "Chinese");
    Tap({960, 540});
    ASSERT_TRUE(dropdown.IsOpen());
    Tap({960, 515 - 20}); // the list shows the chosen one, so the second stands first
    EXPECT_FALSE(dropdown.IsOpen());
    EXPECT_EQ(Told(), "1 ");
    EXPECT_EQ(dropdown.Object().FindBelow<Label>()->Text(), "Burgers");

    Tap({960, 540});
    Tap({100, 100});
    EXPECT_FALSE(dropdown.IsOpen());
    Tap({960, 540});
    Tap({960, 540});
    EXPECT_FALSE(dropdown.IsOpen());
    dropdown.SetValue(1);
    EXPECT_EQ(Told(), "");
    dropdown.SetValue(99);
    EXPECT_EQ(Told(), "2 ");
    dropdown.SetChoices({});
    EXPECT_EQ(dropdown.ValueText(), "");
    dropdown.Open();
    EXPECT_FALSE(dropdown.IsOpen());
}

// ---- The face of a button

TEST_F(Controls, FaceBecomesSmallerWhereItWouldStandOut) {
    SceneObject& canvas = Make(R"({ "Canvas": {}, "Children": [
        { "UiRect": { "Size": [240, 100] }, "FitLayout": { "Padding": 20 }, "Children": [ { "UiRect": { "Size": [100, 50] } } ] } ] })");
    UiRect& face = *UiRect::Find(*canvas.Children()[0]->Children()[0]);
    Frame();
    ExpectNear(face.WorldArea(), Rect::Around({960, 540}, {100, 50}));
    face.SetSize({400, 50});
    Frame();
    ExpectNear(face.WorldArea(), Rect::Around({960, 540}, {200, 25}));
    face.SetSize({100, 120});
    Frame();
    ExpectNear(face.WorldArea(), Rect::Around({960, 540}, {50, 60}));
    face.SetSize({100, 50});
    Frame();
    ExpectNear(face.WorldArea(), Rect::Around({960, 540}, {100, 50}));
}
