// The windows over a kitchen, in the running game: whatever the player does in them, the level goes on as it should.
#include "engine/device/device_events.h"
#include "engine/scene/templates.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/level_result.h"
#include "game/level/lives/user_health.h"
#include "game/level/restrictions.h"
#include "game/ui/level_screens/kitchen_gameplay_window.h"
#include "game/ui/level_screens/level_progress_bar.h"
#include "game/ui/level_screens/lose_condition_views.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/played_game.h"

namespace {

struct LevelWindows : PlayedGame {
    static WindowType Top() { return Get<IUIManager>().GetTopWindow(); }
    static bool CanPause() { return Get<IPauseAvailableProvider>().PauseAvailable(); }

    /// What the clock of the level does, and whether it can be paused.
    std::string Level() {
        float before = Get<ILevelDurationTimer>().TimeSpent();
        Pass(0.5f);
        bool runs = Get<ILevelDurationTimer>().TimeSpent() > before;
        return fmt::format("{}, {}", runs ? "runs" : "stands", CanPause() ? "can be paused" : "cannot be paused");
    }
    /// A real finger, and then the windows come to rest.
    void Press(std::string_view what) {
        auto seen = ScreenReader::Find(what);
        ASSERT_TRUE(seen && seen->IsReachable) << what << " under " << (seen ? seen->CoveredBy : "nothing");
        Touch(what);
        Pass(1.5f);
    }
    void Pause() {
        Press("KitchenGameplay/Pause");
        ASSERT_EQ(Top(), WindowType::Pause);
        ASSERT_EQ(Level(), Held);
    }
    void PutAway() {
        DeviceEvents::SetPaused(true);
        Clock.Advance(60);
        DeviceEvents::SetPaused(false);
        Pass(1);
    }
    static int Stock(KitchenBoosterType type) { return Services().Get<IUserBoosterProvider>().GetBoosterAmount(type); }
    static void Own(KitchenBoosterType type, int amount) {
        auto& stock = Services().Get<IUserBoosterProvider>();
        stock.SetUnlockBoosterState(type, true);
        while (stock.GetBoosterAmount(type) > 0) stock.TryConsumeBooster(type);
        if (amount > 0) stock.AddBooster(type, amount);
    }
    static int Lives() { return Services().Get<IUserHealthFacade>().CurrentHealth(); }

    static constexpr const char* Held = "stands, cannot be paused";
    static constexpr const char* Free = "runs, can be paused";
};

} // namespace

TEST_F(LevelWindows, GiveTheLevelBackHoweverThePauseEnds) {
    Begin();
    Play(5);
    Own(KitchenBoosterType::NoSpoil, 0);
    Own(KitchenBoosterType::Freezing, 0);
    EXPECT_EQ(Level(), Free);
    for (const char* button : {"Pause/Continue", "Pause/Close"}) {
        Pause();
        Press(button);
        EXPECT_EQ(Level(), Free) << button;
    }

    // By the shop for boosters, from the pause and from the kitchen.
    Pause();
    Press("Pause/NoSpoil");
    EXPECT_EQ(Top(), WindowType::BuyBoosterWindow);
    EXPECT_EQ(Level(), Held);
    Press("BuyBoosterWindow/Close");
    EXPECT_EQ(Top(), WindowType::Pause);
    EXPECT_EQ(Level(), Held);
    Press("Pause/Continue");
    EXPECT_EQ(Level(), Free);
    Press("KitchenGameplay/FreezingButton");
    EXPECT_EQ(Top(), WindowType::BuyBoosterWindow);
    EXPECT_EQ(Level(), Held);
    Press("BuyBoosterWindow/Close");
    EXPECT_EQ(Level(), Free);

    // By the question whether to leave.
    Get<ILevelResultProvider>().StartCooking();
    Pause();
    Press("Pause/Leave");
    EXPECT_EQ(Top(), WindowType::Exit);
    EXPECT_EQ(Level(), Held);
    Press("Exit/Continue");
    EXPECT_EQ(Top(), WindowType::Pause);
    EXPECT_EQ(Level(), Held);
    Press("Pause/Continue");
    EXPECT_EQ(Level(), Free);
    EXPECT_EQ(Lives(), 5);
}

TEST_F(LevelWindows, LetThePlayerLeaveForALifeOnceHeHasCooked) {
    Begin();
    Play(5);
    Pause();
    Touch("Pause/Leave");
    ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta && !Seen("LoadScreen"); }));
    EXPECT_EQ(Lives(), 5);

    EnterLevel(5);
    EXPECT_EQ(Level(), Free);
    Get<ILevelResultProvider>().StartCooking();
    Pause();
    Press("Pause/Leave");
    for (int i = 0; i < 4 && Top() == WindowType::Exit; i++) { // the first time he is warned
        Touch("Exit/Leave");
        Touch("Exit/Leave");
    }
    Pass(1);
    EXPECT_EQ(Lives(), 4);
    EXPECT_EQ(Get<ILevelResultProvider>().Result(), LevelResultStatus::Exit);
    EXPECT_EQ(Top(), WindowType::RepeatWindow);

    Touch("RepeatWindow/Close");
    Pass(0.5f);
    EXPECT_FALSE(Seen("KitchenGameplay/Pause")) << "nothing is played any more until the cloth comes";
}

TEST_F(LevelWindows, TellOnTheScreenWhenABoosterOpens) {
    Begin();
    Play(3);
    Touch("FreezingButton");
    Pass(0.5f);
    auto hint = ScreenReader::Find("FreezingButton/Bubble/Frame");
    ASSERT_TRUE(hint);
    EXPECT_EQ(hint->Text, "Opens at level 14");
    EXPECT_NEAR(hint->Area.Size().Y, 120, 5); // none of it is cut off
}

TEST_F(LevelWindows, TellAboutABoosterThatIsHeldAndDoNotUseIt) {
    Begin();
    Play(5);
    Own(KitchenBoosterType::Freezing, 3);
    Pause();
    Press("Pause/Continue"); // the buttons look at the stock again
    Vector2 button = ScreenReader::Find("FreezingButton")->Area.Centre();
    TouchDevice::Mouse().PutDown(button);
    Pass(1.5f);
    TouchDevice::Mouse().PutUp();
    Pass(0.2f);
    EXPECT_TRUE(Seen("FreezingButton/Bubble"));
    EXPECT_EQ(Stock(KitchenBoosterType::Freezing), 3);
    Touch(button);
    EXPECT_EQ(Stock(KitchenBoosterType::Freezing), 2);
}

TEST_F(LevelWindows, UseTheBoostersChosenInThePauseOnce) {
    Begin();
    Play(5);
    Own(KitchenBoosterType::NoSpoil, 3);
    Own(KitchenBoosterType::DoubleMoney, 3);
    Own(KitchenBoosterType::NiceMusic, 3);
    auto stocks = [] {
        return fmt::format("{} {} {}", Stock(KitchenBoosterType::NoSpoil), Stock(KitchenBoosterType::DoubleMoney),
                           Stock(KitchenBoosterType::NiceMusic));
    };
    Pause();
    Press("Pause/NoSpoil");
    Press("Pause/DoubleMoney");
    Press("Pause/NiceMusic");
    Press("Pause/NiceMusic"); // he has changed his mind
    EXPECT_EQ(stocks(), "3 3 3");
    EXPECT_FALSE(Seen("LevelBoosters/Bar"));
    Press("Pause/Continue");
    EXPECT_TRUE(Seen("LevelBoosters/Bar"));
    EXPECT_EQ(stocks(), "2 2 3");
    EXPECT_TRUE(Get<IKitchenBoosterController>().IsBoosterActive(KitchenBoosterType::DoubleMoney));
    Pause();
    Touch("Pause/NoSpoil"); // acts already
    Pass(0.5f);
    Press("Pause/Continue");
    EXPECT_EQ(stocks(), "2 2 3");
}

TEST_F(LevelWindows, PauseWhenTheGameIsPutAwayIfTheyMay) {
    Begin();
    PressPlay();
    VisitLevel(5);
    ASSERT_TRUE(PassUntil([] { return Seen("KitchenGoalsScreen") && !Seen("LoadScreen"); }));
    PutAway();
    EXPECT_EQ(Top(), WindowType::KitchenGoalsScreen);
    PassUntilThePlayerCooks();
    PutAway();
    EXPECT_EQ(Top(), WindowType::Pause);
    EXPECT_EQ(Level(), Held);
    int windows = Get<IUIManager>().OpenedWindowsAmount();
    PutAway(); // again
    EXPECT_EQ(Get<IUIManager>().OpenedWindowsAmount(), windows);
    Press("Pause/Continue");
    EXPECT_EQ(Level(), Free);
}

TEST_F(LevelWindows, CloseTheRestaurantFiveSecondsBeforeTheEnd) {
    constexpr const char* Sign = "KitchenGameplay/closed-sign";
    Begin();
    Play(7); // 80 seconds
    auto passUntilLeft = [this](float seconds) {
        ASSERT_TRUE(PassUntil([=] { return Get<ILevelDurationTimer>().TimeSpent() >= 80 - seconds; }));
    };
    Pass(40);
    passUntilLeft(5.3f);
    EXPECT_FALSE(Seen(Sign));
    passUntilLeft(4.7f);
    EXPECT_TRUE(Seen(Sign));

    Own(KitchenBoosterType::ExtraTime, 1);
    ASSERT_TRUE(PassUntil([this] {
        if (Top() == WindowType::RestrictionItemVewWindow) Touch("RestrictionItemVewWindow/Tap");
        return Top() == WindowType::Restriction;
    }));
    Pass(1.5f);
    EXPECT_EQ(Level(), Held);
    Press("Restriction/Use");
    ASSERT_TRUE(PassUntil([] { return CanPause(); }));
    EXPECT_FALSE(Seen(Sign));
    EXPECT_EQ(Level(), Free);
    EXPECT_TRUE(PassUntil([] { return ScreenReader::Find(Sign).has_value(); })) << "and again";
}

TEST_F(LevelWindows, ShowTheGoalsBeforeAnybodyComes) {
    constexpr float Never = 100;
    constexpr Vector2 Beside{1200, 600}, Panel{545, 315}; // where it shows the goal
    struct Listener : Living {
    } me;
    Begin();
    PressPlay();
    float usual = 0;
    for (auto [tapAt, place] : {std::pair{Never, Beside}, {0.0f, Beside}, {0.6f, Panel}}) {
        SCOPED_TRACE(tapAt);
        VisitLevel(2);
        PassUntilThereIsAScene();
        int ends = 0;
        Get<IKitchenGoalsWindowListener>().AnimationComplete().Subscribe(&me, [&] { ends++; });
        float seconds = 0;
        for (bool isTapped = false; Top() == WindowType::KitchenGoalsScreen && seconds < 20; seconds += 0.05f) {
            EXPECT_TRUE(Get<IVisitorEntityStorage>().Visitors().empty());
            EXPECT_FALSE(Seen("IngameBoosters/Back")); // the plate comes with its buttons
            if (!isTapped && seconds >= tapAt) {
                isTapped = true;
                Touch(place);
                seconds += 0.1f;
            }
            Pass(0.05f);
        }
        if (tapAt == Never)
            usual = seconds;
        else
            EXPECT_NEAR(seconds, tapAt + (usual - tapAt) / 2, 0.15f);
        EXPECT_GT(usual, 1) << "they are still there when the kitchen is seen";
        Get<IUIManager>().ExecuteWindowControllerAction(WindowType::KitchenGoalsScreen, WindowActionType::CloseWindow,
                                                        {});
        Pass(1);
        EXPECT_EQ(ends, 1);
        EXPECT_EQ(Get<IVisitorEntityStorage>().Visitors().size(), 1);
    }
}

TEST_F(LevelWindows, TellLessonsWhereToPoint) {
    Begin();
    Play(5);
    auto& lessons = Get<KitchenGameplayTargets>();
    EXPECT_EQ(lessons.RestrictionViewTransform.Get(), Seen("KitchenGameplay/VisitorsLeft"));
    EXPECT_TRUE(lessons.FreezingBoosterButton);
}

TEST_F(LevelWindows, ShowWhatLosesALevel) {
    constexpr auto Burnt = LoseCondition::SpoiledDish, Trash = LoseCondition::MovedToTrashDish,
                   Lost = LoseCondition::DisappointedVisitor;
    Begin();
    Play(5);
    auto signs = [this](const std::vector<LoseCondition>& conditions) {
        SceneObject& strip = *Templates::Make("parts/lose-conditions", *Stage::Running(), Seen("KitchenGameplay"));
        strip.Find<LoseConditionContainerView>()->InitFromMeta(conditions, nullptr, false);
        Pass(0.05f);
        std::string text;
        for (const char* name : {"Burning", "Trash", "LostVisitor"})
            if (SceneObject* sign = strip.FindObject(name); sign->IsActiveInTree())
                text += ScreenReader::Find(std::string(name) + "/Words")->Text + ". ";
        strip.Destroy();
        return text;
    };
    EXPECT_EQ(signs({LoseCondition::None}), "");
    EXPECT_EQ(signs({Trash}), "Nothing goes in the bin. ");
    EXPECT_EQ(signs({Burnt, Trash, Lost}), "Nothing may burn. Nothing goes in the bin. Nobody leaves hungry. ");
}

TEST_F(LevelWindows, FillTheGoalBarAlsoBackwards) {
    Begin();
    Play(5);
    auto& bar = *Seen("KitchenGameplay/GoalBar")->Find<LevelProgressBarView>();
    auto& slider = *Seen("GoalBar/Slider")->Find<Slider>();
    bar.UpdateProgress(60, 100);
    Pass(0.3f);
    EXPECT_NEAR(slider.Value(), 0.3f, 0.2f);
    Pass(0.7f);
    EXPECT_FLOAT_EQ(slider.Value(), 0.6f);
    bar.UpdateProgress(20, 100);
    Pass(1);
    EXPECT_FLOAT_EQ(slider.Value(), 0.2f);
    bar.UpdateProgress(7, 0);
    Pass(1);
    EXPECT_FLOAT_EQ(slider.Value(), 0.2f);
    EXPECT_EQ(ScreenReader::Find("GoalBar/Numbers")->Text, "7 / 0");
}
