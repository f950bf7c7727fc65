// Lives come back while the game runs, lies in the background or is closed, and whatever the player does to the clock.
#include "engine/device/device_events.h"
#include "game/kitchen/dishes/dishware_composite.h"
#include "game/level/level_result.h"
#include "game/level/lives/user_health.h"
#include "tests/game/played_game.h"

namespace {

struct Lives : PlayedGame {
    static IUserHealthFacade& Health() { return Services().Get<IUserHealthFacade>(); }
    static void Lose(int lives) { Health().ChangeHealth(-lives, ChangeHeathReason::LoseLevel); }
    void Background(float minutes) {
        DeviceEvents::SetPaused(true);
        Clock.Advance(minutes * 60);
        DeviceEvents::SetPaused(false);
        Pass(0.05f);
    }
    void Closed(float minutes) {
        Application::End();
        Clock.Advance(minutes * 60);
        Open();
        Begin();
    }
    /// "3, next in 15", in minutes.
    static std::string Now() {
        std::string text = std::to_string(Health().CurrentHealth());
        if (Health().HealthIsFull() || Health().HealthIsEndless()) return text;
        return fmt::format("{}, next in {}", text, std::lround(Health().HealthRestoreTimeLeft() / 60));
    }
};

} // namespace

TEST_F(Lives, ComeBackOneAfterTheOther) {
    Begin();
    EXPECT_EQ(Now(), "5");
    Lose(1);
    Background(10);
    Lose(1);
    EXPECT_EQ(Now(), "3, next in 10"); // a period that runs is not begun again
    EXPECT_NEAR(Health().TotalSecondsRestoreHealth(), 30 * 60, 1);
    Closed(4);
    EXPECT_EQ(Now(), "3, next in 6");
    Background(6.1f);
    EXPECT_EQ(Now(), "4, next in 20");
    Clock.Advance(20 * 60 + 5); // the computer sleeps
    Pass(0.05f);
    EXPECT_EQ(Now(), "5");
    Lose(10);
    EXPECT_EQ(Health().GetState(), UserHealthState::Empty);
}

TEST_F(Lives, ComeBackWhileTheGameIsClosed) {
    struct Case {
        int Lost;
        float Left, Closed; // minutes
        const char* Then;
    };
    Begin();
    for (auto [lost, left, closed, then] : {Case{3, 5, 50, "5"}, Case{4, 5, 30, "3, next in 15"},
                                            Case{1, 20, 19, "4, next in 1"}, Case{5, 20, 1000, "5"}}) {
        Health().ChangeHealth(5, ChangeHeathReason::Cheat);
        Lose(lost);
        if (left < 20) Background(20 - left);
        Closed(closed);
        EXPECT_EQ(Now(), then) << lost << " lost, closed for " << closed;
    }
}

TEST_F(Lives, ComeBackAlthoughTheClockWasSetBack) {
    Begin();
    Lose(5);
    Application::End();
    Clock.SetDate(DateTime(2026, 3, 1));
    Open();
    Begin();
    EXPECT_EQ(Now(), "0, next in 20");
    Background(20.1f);
    EXPECT_EQ(Health().CurrentHealth(), 1);
}

TEST_F(Lives, CanBeEndlessForSomeTime) {
    Begin();
    Lose(1);
    Health().AddEndlessHealthDuration(60 * 60);
    Lose(1);
    EXPECT_EQ(Health().CurrentHealth(), 4);
    Background(30);
    Health().AddEndlessHealthDuration(30 * 60);
    Closed(50);
    EXPECT_TRUE(Health().HealthIsEndless());
    EXPECT_NEAR(Health().EndlessHealthTimeLeft(), 10 * 60, 2);
    Closed(11);
    EXPECT_FALSE(Health().HealthIsEndless());
}

TEST_F(Lives, StayEndlessAlthoughTheClockWasSetBack) {
    Begin();
    Health().AddEndlessHealthDuration(60 * 60);
    Application::End();
    Clock.SetDate(DateTime(2026, 3, 1));
    Open();
    Begin();
    EXPECT_NEAR(Health().EndlessHealthTimeLeft(), 60 * 60, 2);
}

TEST_F(Lives, AreLostByWhoeverClosesTheGameInALevel) {
    struct Case {
        int Level;
        bool HasCooked, IsEndless;
        float Closed; // minutes
        const char* Then;
    };
    Begin();
    for (auto [level, hasCooked, isEndless, closed, then] : {
             Case{5, true, false, 5, "4, next in 15"},
             Case{5, false, false, 5, "5"}, // he has only looked
             Case{3, true, false, 5, "5"},  // the first levels are free
             Case{5, true, false, 25, "5"}, // it would be back by now
             Case{5, true, true, 5, "5"},
         }) {
        SCOPED_TRACE(fmt::format("level {}, {}, closed for {} minutes", level, hasCooked ? "cooked" : "", closed));
        Health().ChangeHealth(5, ChangeHeathReason::Cheat);
        if (isEndless) Health().AddEndlessHealthDuration(60);
        Play(level);
        ASSERT_EQ(Services().Get<ILevelResultProvider>().Result(), LevelResultStatus::Started);
        if (hasCooked)
            Scenes::Services()
                ->Get<IDishwareControllersProvider>()
                .CompositeControllers()
                .front()
                ->DishwareControllers()
                .front()
                ->ClickHandler();
        Closed(closed);
        EXPECT_EQ(Now(), then);
        Closed(0); // once is enough
        EXPECT_EQ(Now(), then);
    }
}
