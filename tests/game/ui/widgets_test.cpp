#include "engine/base/text.h"
#include "engine/scene/camera.h"
#include "engine/ui/toggle.h"
#include "game/content/download/download_button.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/economy/animated_counter.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/views/booster_button.h"
#include "game/level/boosters/views/booster_info_bubble.h"
#include "game/ui/widgets/flying_object.h"
#include "game/ui/widgets/info_bubble.h"
#include "game/ui/widgets/level_difficulty_views.h"
#include "game/ui/widgets/page_view.h"
#include "game/ui/widgets/progress_bars.h"
#include "tests/engine/ui/user_interface.h"
#include "tests/game/ui/fake_providers.h"

namespace {

struct Widgets : UserInterface, Living {
    FakeProviders Common;

    static void Run(float seconds) {
        constexpr float Step = 0.05f;
        for (int frames = static_cast<int>(std::round(seconds / Step)); frames > 0; frames--) Frame(Step);
    }
    static std::string TextOf(SceneObject& object, std::string_view name) {
        return object.FindObject(name)->Find<Label>()->Text();
    }
};

} // namespace

TEST_F(Widgets, ShowHowHardALevelIs) {
    SceneObject& sign = Make(R"({ "Canvas": {}, "LevelDifficultyViewSwitcher": {},
        "ActivatorDifficultyViewElement": { "Looks": { "Normal": ["Leaf"], "Hard": ["Skull", "Fire"], "Challenge": [] } },
        "Children": [ { "Name": "Leaf" }, { "Name": "Skull" }, { "Name": "Fire" } ] })");
    for (auto [difficulty, shown] :
         {std::pair{LevelDifficulty::Hard, "Skull Fire "}, std::pair{LevelDifficulty::Normal, "Leaf "},
          std::pair{LevelDifficulty::SuperHard, "Leaf "}, std::pair{LevelDifficulty::Challenge, "Leaf "}}) {
        sign.Find<LevelDifficultyViewSwitcher>()->Init(difficulty);
        std::string active;
        for (const SceneObject* piece : sign.Children())
            if (piece->IsActive()) active += piece->Name() + " ";
        EXPECT_EQ(active, shown) << NameOf(difficulty);
    }
}

TEST_F(Widgets, TellTheTimeThatIsLeft) {
    struct Case {
        float Seconds;
        const char *Short, *Long;
    };
    for (const Case& one : {
             Case{0, "00:00", "00m 00s"},
             Case{59.4f, "00:59", "00m 59s"},
             Case{3599.9f, "59:59", "59m 59s"},
             Case{3600, "01:00", "1h 00m"},
             Case{11220, "03:07", "3h 07m"},
             Case{86399, "23:59", "23h 59m"},
             Case{86400, "1d 00h", "1d 00h"},
             Case{172740, "1d 23h", "1d 23h"},
         }) {
        EXPECT_EQ(Common.Times.GetTimeString(one.Seconds, TimeFormat::Short), one.Short);
        EXPECT_EQ(Common.Times.GetTimeString(one.Seconds, TimeFormat::Long), one.Long);
    }
    Common.Texts.Short = "!";
    Common.Texts.Changed(); // another language
    EXPECT_EQ(Common.Times.GetTimeString(86400, TimeFormat::Long), "1d! 00h!");

    SceneObject& views = Make(R"({ "Canvas": {}, "Children": [
        { "Name": "Minutes", "Label": {}, "TimerView": {} }, { "Name": "Hours", "Label": {}, "HourTimerView": {} },
        { "Name": "Auto", "Children": [ { "Name": "Text", "Label": {} } ], "AutoFormatTimerView": { "Format": "Short" } } ] })");
    Common.Texts.Short = "";
    for (const char* name : {"Minutes", "Hours"})
        views.FindObject(name)->Find<TimerView>()->RefreshFormat(Common.Texts);
    views.FindObject("Minutes")->Find<TimerView>()->SetTimeLeft(5425.9f);
    views.FindObject("Hours")->Find<TimerView>()->SetTimeLeft(180000);
    auto* automatic = views.FindObject("Auto")->Find<AutoFormatTimerView>();
    automatic->SetFormatProvider(Common.Times);
    automatic->SetTimeLeft(-5);
    EXPECT_EQ(TextOf(views, "Minutes") + " " + TextOf(views, "Hours") + " " + TextOf(views, "Text"),
              "90m 25s 50h 00m 00:00");
}

TEST_F(Widgets, CountToWhatThePlayerHas) {
    SceneObject& panel = Make(R"({ "Canvas": {}, "Children": [
        { "Name": "Gems", "Label": {}, "AnimatedCounterView": { "Currency": "Gems", "MaxSpeed": 100, "MinTime": 0.5, "MaxTime": 1 } },
        { "Name": "Stars", "Label": {}, "TextEnumerableCountView": { "MaxSpeed": 100, "MaxTime": 0.5 } },
        { "Name": "Points", "Label": {}, "TextNumberCounterAnimation": {} } ] })");
    auto* gems = panel.FindObject("Gems")->Find<AnimatedCounterView>();
    gems->UpdateCounterImminently(100);
    EXPECT_EQ(TextOf(panel, "Gems"), "100");
    gems->UpdateCounter(1100);
    Run(0.5f);
    int halfway = std::stoi(TextOf(panel, "Gems"));
    EXPECT_TRUE(halfway > 100 && halfway < 1100) << halfway;
    gems->UpdateCounter(50); // from where it is
    Run(1.05f);
    EXPECT_EQ(TextOf(panel, "Gems"), "50");

    auto* stars = panel.FindObject("Stars")->Find<TextEnumerableCountView>();
    stars->SetCurrentValue(5);
    stars->SetCurrentValueEnumerable(10);
    Run(1);
    EXPECT_EQ(TextOf(panel, "Stars"), "10");
    stars->SetCurrentValue(5);
    EXPECT_EQ(TextOf(panel, "Stars"), "5");

    auto* points = panel.FindObject("Points")->Find<TextNumberCounterAnimation>();
    points->PlayAnimation(0, 100, 3);
    Run(0.6f);
    points->PlayAnimation(100, 120, 1);
    Run(4);
    EXPECT_EQ(TextOf(panel, "Points"), "120");
    points->PlayAnimation(0, 50);
    points->StopAnimation();
    EXPECT_EQ(TextOf(panel, "Points"), "50");
}

TEST_F(Widgets, FillBars) {
    SceneObject& bars = Make(R"({ "Canvas": {}, "Children": [
        { "Name": "Plain", "Slider": {}, "SliderProgressBar": { "Label": "Text" }, "Children": [ { "Name": "Text", "Label": {} } ] },
        { "Name": "Sparkling", "Slider": {}, "SliderProgressBarWithParticles": { "Particles": "Sparks" }, "Children": [ { "Name": "Sparks", "Active": false } ] },
        { "Name": "Sliced", "Slider": {}, "SlicedProgressBar": {} } ] })");
    auto value = [&](const char* name) { return bars.FindObject(name)->Find<Slider>()->Value(); };
    auto* plain = bars.FindObject("Plain")->Find<SliderProgressBar>();
    struct Case {
        int Current, Max;
        float Value;
    };
    for (const Case& one : {Case{3, 5, 0.6f}, Case{0, 5, 0}, Case{1, 100, 0.1f}, Case{7, 5, 1}, Case{1, 0, 0}}) {
        plain->SetProgress(one.Current, one.Max, false);
        EXPECT_FLOAT_EQ(value("Plain"), one.Value);
        EXPECT_EQ(TextOf(bars, "Text"), Format("{0}/{1}", one.Current, one.Max));
    }
    auto* sparkling = bars.FindObject("Sparkling")->Find<SliderProgressBar>();
    SceneObject& sparks = *bars.FindObject("Sparks");
    sparkling->SetProgress(1, 2, true);
    Run(0.2f);
    EXPECT_TRUE(sparks.IsActive());
    sparkling->SetProgress(1, 4, false);
    EXPECT_FALSE(sparks.IsActive());
    Run(1);
    EXPECT_FLOAT_EQ(value("Sparkling"), 0.25f);

    auto* sliced = bars.FindObject("Sliced")->Find<SlicedProgressBar>();
    sliced->SetProgressAnimated(4, 5);
    Run(0.2f);
    sliced->SetProgress(0, 5);
    Run(1);
    EXPECT_EQ(value("Sliced"), 0);
}

TEST_F(Widgets, ShowTheStateOfABooster) {
    SceneObject& button = Make(R"({ "Canvas": {}, "Children": [ { "Name": "B", "Use": "parts/booster" } ] })");
    auto* view = button.FindBelow<ButtonBoosterView>();
    BoosterConfig config;
    config.UnlockLevel = 6;
    view->Initialize(Common, config);
    auto seen = [&] {
        std::string all;
        for (const char* sign : {"Badge", "Plus", "Check", "Lock", "Endless", "Free"})
            if (button.FindObject(sign)->IsActiveInTree()) all += sign;
        return all;
    };
    struct Case {
        bool IsAvailable, IsUsed;
        int Count;
        const char* Seen;
    };
    for (const Case& one : {Case{true, false, 2, "Badge"}, Case{true, false, 0, "Plus"}, Case{true, true, 2, "Check"},
                            Case{false, false, 0, "Lock"}, Case{false, false, 2, "Badge"}}) {
        view->UpdateState(one.IsAvailable, one.IsUsed, one.Count, false);
        EXPECT_EQ(seen(), one.Seen);
    }
    view->SetFree(true);
    EXPECT_EQ(seen(), "Free");
    view->SetFree(false);
    view->SetEndlessState();
    EXPECT_EQ(seen(), "Endless");

    // However quickly the number changes, the last one stays.
    view->UpdateState(true, false, 3, false);
    view->UpdateState(true, false, 2, true);
    Run(0.2f);
    view->UpdateState(true, false, 3, true);
    Run(3);
    EXPECT_EQ(TextOf(button, "Badge/Label"), "3");
    view->UpdateState(true, false, 5, true);
    Run(0.2f);
    view->UpdateState(true, false, 4, false);
    Run(3);
    EXPECT_EQ(TextOf(button, "Badge/Label"), "4");
}

TEST_F(Widgets, ExplainABoosterThatIsHeld) {
    constexpr Vector2 Middle{960, 540};
    SceneObject& button = Make(R"({ "Canvas": {}, "Children": [ { "Name": "B", "Use": "parts/booster" } ] })");
    auto* view = button.FindBelow<ButtonBoosterView>();
    BoosterConfig config;
    config.UnlockLevel = 6;
    view->Initialize(Common, config);
    int selected = 0;
    view->OnSelectBooster.Subscribe(this, [&](KitchenBoosterType) { selected++; });
    SceneObject& bubble = *button.FindObject("Bubble");
    view->UpdateState(true, false, 2, false);
    Run(0.1f);
    Tap(Middle);
    Run(2);
    EXPECT_FALSE(bubble.IsActive());
    EXPECT_EQ(selected, 1);

    TouchDevice::Mouse().PutDown(Middle);
    Run(1.2f);
    EXPECT_TRUE(bubble.IsActive());
    EXPECT_EQ(TextOf(button, "Bubble/Text"), "Booster/booster.0.description");
    TouchDevice::Mouse().PutUp();
    Run(2.8f);
    EXPECT_TRUE(bubble.IsActive());
    Run(1);
    EXPECT_FALSE(bubble.IsActive());

    TouchDevice::Mouse().PutDown(Middle);
    Run(0.5f);
    view->Object().SetActive(false); // it is taken away under the finger
    Run(1);
    EXPECT_FALSE(bubble.IsActive());
    TouchDevice::Mouse().PutUp();
    Run(0.1f);
    view->Object().SetActive(true);

    view->UpdateState(false, false, 0, false); // a locked one tells at once when it opens
    Run(0.1f);
    Tap(Middle);
    EXPECT_EQ(TextOf(button, "Bubble/Text"), "wnd.startLevel.openInLevel 7");
    EXPECT_TRUE(bubble.IsActive());
}

TEST_F(Widgets, HintAtWhatWasTapped) {
    SceneObject& all = Make(R"({ "Canvas": {}, "Children": [
        { "Name": "Goal", "UiRect": { "Position": [100, 100], "Size": [80, 80] }, "Button": {} }, { "Name": "Hint", "Use": "parts/info-bubble" } ] })");
    auto* hint = all.FindBelow<InfoBubbleView>();
    hint->Init(Common.Sounds, Common.Texts);
    SceneObject &goal = *all.FindObject("Goal"), &bubble = *all.FindObject("Hint/Bubble");
    goal.Find<Button>()->Clicked.Subscribe(this, [&] { hint->ShowBubble(&goal, "some.key"); });
    for (int i = 0; i < 2; i++) { // a second tap moves nothing away
        Tap({1060, 640});
        EXPECT_TRUE(bubble.IsActive());
        EXPECT_EQ(bubble.Position(), goal.Position());
    }
    TouchDevice::Mouse().PutDown({10, 10});
    Frame();
    EXPECT_FALSE(bubble.IsActive());
    hint->ShowBubble(nullptr, "some.key");
    hint->ShowBubble(&goal, "");
    EXPECT_FALSE(bubble.IsActive());
}

TEST_F(Widgets, LetRewardsFly) {
    SceneObject& all = Make(R"({ "Canvas": {}, "Children": [
        { "Name": "Counter", "UiRect": { "Position": [300, 200] }, "FlyingObjectReceiver": {} },
        { "Name": "Chest", "FlyingObjectEmitter": { "Template": "effects/flying-coin", "Count": 3, "Receiver": "Counter" } } ] })");
    auto* chest = all.FindBelow<FlyingObjectEmitter>();
    std::string story;
    auto tell = [&](Event<>& event, const char* word) { event.Subscribe(this, [&story, word] { story += word; }); };
    tell(chest->StartEmit, "begin ");
    tell(chest->OneStartFly, "up ");
    tell(chest->OneFinishFly, "down ");
    tell(chest->FinishEmit, "last ");
    int ends = 0;
    chest->FinishFly.Subscribe(this, [&] { ends++; });
    size_t objects = all.Children().size();
    chest->Emit();
    Run(0.4f);
    EXPECT_GT(all.Children().size(), objects);
    Run(3);
    EXPECT_EQ(story, "begin up up last up down down down ");
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(all.Children().size(), objects);
    story.clear();
    chest->Emit(0);
    Run(1);
    EXPECT_EQ(story, "begin ");
    EXPECT_EQ(ends, 2);

    chest->Emit();
    Run(0.1f);
    chest->Object().Destroy(); // with its window
    Run(3);
    EXPECT_EQ(all.Children().size(), objects - 1);
}

TEST_F(Widgets, OfferTheNextRestaurantOnTheMap) {
    struct City final : IKitchenMetadataProvider, INextDownloadedKitchenProvider {
        KitchenNameType Next = KitchenNameType::Hawaii;
        KitchenNameType GetNextKitchen() const override { return Next; }
        KitchenMetadataModel GetKitchenMetadataModel(KitchenNameType kitchen) override {
            return {kitchen, Pictures::Get("ui/icons/star"), {2, 1}, kitchen != KitchenNameType::Pancakes};
        }
    } city;
    Make(R"({ "Name": "Camera", "Camera": {} })");
    SceneObject& map = Make(R"({ "Canvas": {}, "DownloadBundlesButtonContainer": { "Button": "Fetch" }, "Children": [
        { "Name": "Fetch", "Use": "parts/round-button", "DownloadBundleButtonView": { "Icon": "Icon" } } ] })");
    SceneObject& button = *map.FindObject("Fetch");
    auto* offer = map.Find<DownloadBundlesButtonContainer>();
    std::vector<KitchenNameType> wanted;
    offer->OnDownloadBundlesButtonClick.Subscribe(this, [&](KitchenNameType kitchen) { wanted.push_back(kitchen); });
    offer->Initialize(city, city);
    Run(0.1f);
    const Camera& camera = *Stage::Running()->MainCamera();
    EXPECT_LT(Distance(button.Position().XY(), camera.ToScreen() * Vector2{2, 1}), 0.1f);
    Tap(button.Position().XY());
    EXPECT_EQ(wanted, std::vector{KitchenNameType::Hawaii});
    Run(0.3f);
    EXPECT_FALSE(button.IsActive());
    offer->Unblock();
    EXPECT_TRUE(button.IsActive());
    for (KitchenNameType next : {KitchenNameType::Pancakes, KitchenNameType::None}) { // none is offered for these
        city.Next = next;
        offer->UpdateDownloadButtonState();
        EXPECT_FALSE(button.IsActive());
    }
}

TEST_F(Widgets, TurnPages) {
    SceneObject& shop = Make(R"({ "Canvas": {},
        "PageView": { "Container": "Cards", "Prev": "Prev", "Next": "Next", "Toggle": "Dot", "Turning": { "Spacing": [200, 0], "Duration": 0.2 } },
        "Children": [ { "Name": "Cards" }, { "Name": "Prev", "Button": {} }, { "Name": "Next", "Button": {} },
                      { "Name": "Dots", "ToggleGroup": {}, "Children": [ { "Name": "Dot", "Use": "parts/page-dot" } ] } ] })");
    auto* pages = shop.Find<PageView>();
    auto fill = [&](int count) {
        std::vector<UiRect*> cards(static_cast<size_t>(count));
        for (int i = 0; i < count; i++)
            cards[static_cast<size_t>(i)] = &UiRect::Of(Stage::Running()->Make(std::to_string(i)));
        pages->Init(cards, false);
        Run(0.3f);
    };
    auto seen = [&] { // from left to right, and the dots
        std::map<float, std::string> cards;
        for (SceneObject* card : shop.FindObject("Cards")->Children())
            if (float x = card->LocalPosition().X; std::abs(x) < 300) cards[x] = card->Name();
        std::string all;
        for (const auto& [x, name] : cards) all += name;
        std::vector<Toggle*> dots;
        shop.FindAllBelow(dots);
        all += " ";
        for (Toggle* dot : dots) all += dot->IsOn() ? "o" : ".";
        return all;
    };
    fill(7);
    EXPECT_EQ(seen(), "012 o..");
    pages->Subscribe();
    auto swipe = [&](float from, float to) {
        TouchDevice::Mouse().PutDown({from, 500});
        Frame();
        TouchDevice::Mouse().PutMove({to, 500});
        Frame();
        TouchDevice::Mouse().PutUp();
        Frame();
        Run(0.3f);
    };
    swipe(900, 500);
    EXPECT_EQ(seen(), "345 .o.");
    pages->NextButton().Clicked();
    Run(0.3f);
    EXPECT_EQ(seen(), "456 ..o"); // the last page is full
    swipe(900, 500);
    EXPECT_EQ(seen(), "456 ..o");
    swipe(500, 900);
    EXPECT_EQ(seen(), "345 .o.");
    pages->ClearPages();
    Run(0.1f);
    EXPECT_EQ(shop.FindObject("Cards")->Children().size(), 0u);

    fill(4);
    EXPECT_EQ(seen(), "012 o.");
    pages->ClearPages();
    fill(2);
    EXPECT_EQ(seen(), "01 ");
    pages->ClearPages();
    fill(0);
    pages->NextButton().Clicked();
}
