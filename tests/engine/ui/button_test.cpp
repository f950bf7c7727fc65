/*
 * Sends touches to buttons on an offscreen screen of 1920 by 1080 and compares what is heard, in
 * order, in one shared string. Listener and Dragged write down what components receive, and Listen
 * adds the name of a button when its Clicked signal fires, so both paths show up in one story.
 * Down, Move and Up each put one event into the mouse and play a frame, which lets a test change
 * the scene in the middle of a touch. Buttons lie around (960, 540) unless they have a position.
 */
#include "engine/ui/button.h"

#include "engine/scene/component_class.h"
#include "tests/engine/ui/user_interface.h"

namespace {

// Writes down what a component on a button hears, and what is clicked.
std::string heard;

class Listener : public Component, public TouchReceiver {
public:
    void OnTouchEnter(const Finger&) override { heard += "enter "; }
    void OnTouchDown(const Finger&) override { heard += "down "; }
    void OnTouchUp(const Finger&) override { heard += "up "; }
    void OnClick(const Finger&) override { heard += "click "; }
    void OnTouchExit(const Finger&) override { heard += "exit "; }
    void Describe(auto&) {}
};

class Dragged : public Component, public DragReceiver {
public:
    void OnDragBegin(const Finger&) override { heard += "drag "; }
    void OnDragEnd(const Finger&) override { heard += "dragged "; }
    void Describe(auto&) {}
};

struct Buttons : UserInterface, Living {
    TouchDevice& Mouse = TouchDevice::Mouse();
    void SetUp() override { heard.clear(); }

    Button& Listen(SceneObject& object) {
        Button& button = *object.Find<Button>();
        // Added to the story at the moment of the click, so its place among the words of Listener
        // shows the order of signal and handlers.
        button.Clicked.Subscribe(this, [&button] { heard += button.Object().Name() + " "; });
        return button;
    }
    void Down(Vector2 point) {
        Mouse.PutDown(point);
        Frame();
    }
    void Move(Vector2 point) {
        Mouse.PutMove(point);
        Frame();
    }
    void Up() {
        Mouse.PutUp();
        Frame();
    }
    /// What is heard of a single tap, in the middle of the screen.
    std::string Tapped(Vector2 point = {960, 540}) {
        // Enough time for the tap not to count as a quick second one after an earlier tap. What
        // was heard until then is dropped.
        Frame(0.4f);
        heard.clear();
        Tap(point);
        return heard;
    }
};

} // namespace

COMPONENT(Listener)
COMPONENT(Dragged)

TEST_F(Buttons, TopmostPieceThatTakesHitsGetsTheTap) {
    struct Case {
        const char *Cover, *Expected;
    };
    // Pictures let a tap through unless they take hits, and one that does swallows it even without
    // a button. An invisible group still takes hits; a group with hits turned off does not. In the
    // last case Top would cover the middle, but its clip leaves it just 9 pixels around x = 1010.
    for (auto [cover, expected] : {
             Case{R"({ "Canvas": { "Order": 2 }, "Children": [ { "Image": { "Shape": "Plain" } } ] })", "Below "},
             Case{R"({ "Canvas": { "Order": 2 }, "Children": [
                     { "UiRect": { "Anchor": "Stretch" }, "Image": { "Shape": "Plain", "TakesHits": true } } ] })",
                  ""},
             Case{R"({ "Canvas": { "Order": 2 }, "CanvasGroup": { "Alpha": 0 }, "Children": [
                     { "Name": "Top", "UiRect": { "Anchor": "Stretch" }, "Button": {} } ] })",
                  "Top "},
             Case{R"({ "Canvas": { "Order": 0 }, "Children": [
                     { "Name": "Top", "UiRect": { "Anchor": "Stretch" }, "Button": {} } ] })",
                  "Below "},
             Case{R"({ "Canvas": { "Order": 2 }, "CanvasGroup": { "TakesHits": false }, "Children": [
                     { "Name": "Top", "UiRect": { "Anchor": "Stretch" }, "Button": {} } ] })",
                  "Below "},
             Case{R"({ "Canvas": { "Order": 2 }, "Children": [
                     { "UiRect": { "Size": [9, 9], "Position": [50, 0] }, "RectClip": {}, "Children": [
                       { "Name": "Top", "UiRect": { "Size": [500, 500] }, "Button": {} } ] } ] })",
                  "Below "},
         }) {
        SCOPED_TRACE(cover);
        SceneObject& below = Make(R"({ "Canvas": { "Order": 1 }, "Children": [
            { "Name": "Below", "UiRect": { "Size": [100, 100] }, "Button": {} } ] })");
        SceneObject& above = Make(cover);
        Listen(*below.Children()[0]);
        if (SceneObject* top = above.FindObject("Top")) Listen(*top);
        EXPECT_EQ(Tapped(), expected);
        // Both canvases would otherwise take part in the hits of the next case.
        below.Destroy();
        above.Destroy();
    }
}

TEST_F(Buttons, DoNotHearAQuickSecondTapThatWasMeantForAnother) {
    SceneObject& canvas = Make(R"({ "Canvas": {}, "Children": [
        { "Name": "Card", "UiRect": { "Size": [100, 100] }, "Button": {} },
        { "Name": "Buy", "UiRect": { "Size": [100, 100] }, "Active": false, "Button": {} } ] })");
    Button &card = Listen(*canvas.Children()[0]), &buy = Listen(*canvas.Children()[1]);
    // Buy appears at the same place and above Card, so the second tap lands on it 10 pixels away.
    // It is too soon to be meant for Buy and is lost; the third one counts.
    card.Clicked.Subscribe(this, [&buy] { buy.Object().SetActive(true); });
    Tap({960, 540});
    Tap({970, 540});
    EXPECT_EQ(heard, "Card ");
    Tap({970, 540});
    EXPECT_EQ(heard, "Card Buy ");
}

TEST_F(Buttons, HearTouchesInOrder) {
    // The picture in the child takes the hit, and the touch is passed up to the button and the
    // listener beside it.
    SceneObject& canvas = Make(R"({ "Canvas": {}, "Children": [ { "Name": "Play", "UiRect": { "Size": [100, 100] },
        "Button": {}, "Listener": {}, "Children": [ { "Image": { "Shape": "Plain", "TakesHits": true } } ] } ] })");
    Button& button = Listen(*canvas.Children()[0]);
    EXPECT_EQ(Tapped(), "enter down up Play click exit ");
    EXPECT_EQ(Tapped({0, 0}), "");

    button.SetInteractable(false);
    // Just the signal falls silent. The listener hears the same touches as before, and the button
    // still covers what lies behind it.
    EXPECT_EQ(Tapped(), "enter down up click exit ");
    EXPECT_TRUE(UiTouch::IsOver({960, 540}));
    heard.clear();
    // Raised from code, the signal does not ask whether the button is interactable.
    button.Clicked();
    EXPECT_EQ(heard, "Play ");
    button.SetInteractable(true);

    heard.clear(); // a finger may leave and come back, but a click needs both ends on the button
    Down({960, 540});
    // 240 pixels off the middle, outside a button that reaches 50.
    Move({960, 300});
    EXPECT_FALSE(button.IsPressed());
    Move({960, 540});
    EXPECT_TRUE(button.IsPressed());
    Up();
    EXPECT_EQ(heard, "enter down exit enter up Play click exit ");
    heard.clear();
    Down({960, 540});
    Move({960, 300});
    Up();
    // Released outside: the button that was touched first still hears the end, but there is no
    // click.
    EXPECT_EQ(heard, "enter down exit up ");
}

TEST_F(Buttons, DoNotClickWhenTheyAreGoneOrTheInputIsOff) {
    struct Case {
        const char* What;
        void (*Happens)(SceneObject& window);
    };
    // Each change happens between press and release, and must cost the click. The cover stays in
    // the scene after its case, which is why it comes last.
    for (auto [what, happens] : {
             Case{"destroyed", [](SceneObject& window) { window.Destroy(); }},
             Case{"inactive", [](SceneObject& window) { window.SetActive(false); }},
             Case{"closing", [](SceneObject& window) { window.Find<CanvasGroup>()->SetTakesHits(false); }},
             Case{"input off", [](SceneObject&) { UiTouch::SetEnabled(false); }},
             Case{"mouse off", [](SceneObject&) { TouchDevice::Mouse().SetEnabled(false); }},
             Case{"covered",
                  [](SceneObject&) {
                      Make(R"({ "Canvas": { "Order": 9 }, "Children": [
                          { "UiRect": { "Anchor": "Stretch" }, "Image": { "TakesHits": true } } ] })");
                  }},
         }) {
        SCOPED_TRACE(what);
        // A handle, since one of the cases destroys the window before the end of the round.
        Ref<SceneObject> window = &Make(R"({ "Canvas": {}, "CanvasGroup": {}, "Children": [
            { "Name": "Play", "UiRect": { "Size": [100, 100] }, "Button": {} } ] })");
        Listen(*window->Children()[0]);
        heard.clear();
        Down({960, 540});
        happens(*window);
        Up();
        EXPECT_EQ(heard, "");
        // These switches outlast the window, so the next case needs them back on.
        UiTouch::SetEnabled(true);
        Mouse.SetEnabled(true);
        if (window) window->Destroy();
    }
}

TEST_F(Buttons, StayQuietWhileTheInputIsOff) {
    SceneObject& window = Make(R"({ "Canvas": {}, "Children": [
        { "Name": "Play", "UiRect": { "Size": [100, 100] }, "Button": {} } ] })");
    Button& button = Listen(*window.Children()[0]);
    EXPECT_FALSE(UiTouch::IsOver({0, 0}));
    UiTouch::SetEnabled(false);
    // With the input off, even an empty spot counts as covered.
    EXPECT_TRUE(UiTouch::IsOver({0, 0}));
    EXPECT_EQ(Tapped(), "");
    button.Clicked(); // from code it works in any case
    EXPECT_EQ(heard, "Play ");
    UiTouch::SetEnabled(true);
    EXPECT_EQ(Tapped(), "Play ");
}

TEST_F(Buttons, MayCloseTheirWindowInTheirOwnClick) {
    struct Window : Living {
        Button* Close;
        void OnClose() {
            // Removes the handler while its signal is still calling it, then destroys the button
            // that owns the signal. The handler still runs to its end, but the listener gets
            // neither click nor exit.
            Close->Clicked.Unsubscribe(this, &Window::OnClose);
            Close->Object().Topmost().Destroy();
            heard += "closed ";
        }
    } window;
    SceneObject& canvas = Make(R"({ "Canvas": {}, "Children": [
        { "UiRect": { "Size": [100, 100] }, "Button": {}, "Listener": {} } ] })");
    window.Close = canvas.Children()[0]->Find<Button>();
    window.Close->Clicked.Subscribe(&window, &Window::OnClose);
    EXPECT_EQ(Tapped(), "enter down up closed ");
    EXPECT_EQ(Tapped(), "");
}

TEST_F(Buttons, LoseTheirClickToADragOfWhatTheyLieOn) {
    SceneObject& canvas = Make(R"({ "Canvas": {}, "Dragged": {}, "Children": [
        { "Name": "Row", "UiRect": { "Size": [500, 500] }, "Button": {} } ] })");
    Button& button = Listen(*canvas.Children()[0]);
    Down({960, 540});
    // 15 pixels are still a tap, while the 25 below begin a drag. The drag goes to the canvas,
    // which has the receiver, and takes the press away from the button.
    Move({960, 555}); // a trembling hand
    Up();
    EXPECT_EQ(heard, "Row ");
    heard.clear();
    Down({960, 540});
    Move({960, 565});
    EXPECT_FALSE(button.IsPressed());
    Up();
    EXPECT_EQ(heard, "drag dragged ");
}

TEST_F(Buttons, CountEachFingerForItself) {
    SceneObject& canvas = Make(R"({ "Canvas": {}, "Children": [
        { "Name": "Left", "UiRect": { "Size": [100, 100], "Position": [-200, 0] }, "Button": {} },
        { "Name": "Right", "UiRect": { "Size": [100, 100], "Position": [200, 0] }, "Button": {} } ] })");
    for (SceneObject* child : canvas.Children()) Listen(*child);
    TouchDevice& screen = TouchDevice::TouchScreen();
    // The middle at 960, less and plus 200. The second number tells the fingers apart, and they
    // are lifted in the opposite order.
    screen.PutDown({760, 540}, 1);
    screen.PutDown({1160, 540}, 2);
    Frame();
    screen.PutUp(2);
    Frame();
    screen.PutUp(1);
    Frame();
    EXPECT_EQ(heard, "Right Left ");
}

TEST_F(Buttons, StandInTheWorldToo) {
    // The size is half the height of the view: 540 / 5.4 = 100 pixels a unit. The bubble is one
    // unit right of the camera and one up, so at (1060, 640). Its button of 50 by 20, scaled by
    // 0.01, is again 50 by 20 pixels and ends at y = 650.
    Make(R"({ "Position": [10, 0], "Camera": { "Size": 5.4 } })");
    Listen(*Make(R"({ "Name": "Bubble", "Position": [11, 1], "Scale": 0.01, "Children": [
        { "Name": "Order", "UiRect": { "Size": [50, 20] }, "Button": {} } ] })")
                .Children()[0]);
    EXPECT_EQ(Tapped({1060, 640}), "Order ");
    EXPECT_EQ(Tapped({1060, 655}), "");
    // A canvas lies in front of the world, so its picture takes the hit.
    Make(R"({ "Canvas": {}, "Children": [ { "UiRect": { "Anchor": "Stretch" }, "Image": { "TakesHits": true } } ] })");
    EXPECT_EQ(Tapped({1060, 640}), "");
}

TEST_F(Buttons, YieldAtOnceAndComeBack) {
    SceneObject& play = *Make(R"({ "Canvas": {}, "Children": [
        { "Name": "Play", "UiRect": { "Size": [100, 100] }, "Button": {}, "Scale": 2 } ] })")
                             .Children()[0];
    Listen(play);
    Down({1059, 540}); // at its very rim
    // Pressed, it shrinks from 200 to 94 percent, so its edge moves from 1060 to 1054 and leaves
    // the finger outside. The click must count all the same.
    EXPECT_NEAR(UiRect::Find(play)->WorldArea().Width(), 188, 0.1);
    // The shrinking is kept apart from the scale of the object, which a template or other code may
    // have set.
    EXPECT_EQ(play.LocalScale(), (Vector2{2, 2}));
    Frame();
    Up();
    EXPECT_EQ(heard, "Play ");
    for (int i = 0; i < 15; i++) Frame();
    // Compared exactly: it must return to its full size and not just come near.
    EXPECT_EQ(UiRect::Find(play)->WorldArea().Width(), 200);
}
