// A won level that completes a stage of a timed event, in a game that can be killed at any moment: all of it counts, or
// nothing.
#include "game/economy/user_currency.h"
#include "game/events/cascading/strategy.h"
#include "game/events/game_event_launcher.h"
#include "game/events/running_events.h"
#include "game/level/win_conditions.h"
#include "tests/game/game_cut_short.h"

namespace {

struct PaidStages : GameCutShort {
    /// A day on which the event runs, and what has been counted before the level.
    struct Case {
        GameEventType Event;
        int Day, Level;
        std::vector<int> Counted;
        States Left; // the open level, the player's gems and boosters, completed stages
    };

    static GameEventFacadeObject& Event(GameEventType type) {
        return *Services().Get<GameEventLauncher>().GetGameEvent(type);
    }
    void ComeToLastStep(const Case& one) {
        constexpr auto Hunt = GameEventType::CascadingEvent;
        Clock.SetDate(DateTime(2026, 12, one.Day, 12));
        Begin();
        Play(one.Level);
        EnterTown();
        Event(one.Event).StartEvent(); // other things greet first
        for (int count : one.Counted)
            Event(one.Event).AddProgress(one.Event == Hunt ? GameEventTarget::Dishes : GameEventTarget::Levels, count);
        EnterLevel(one.Level);
        if (one.Event == Hunt)
            FindRunning<CascadingEventExecutionStrategy>(Services().Get<RunningEventsStrategyProvider>())
                ->SetUnconfirmedCookies(45);
    }
};

const std::string Saved =
    "SELECT (SELECT MaxAvailableLevel FROM DistrictLevelProgressModel), "
    "coalesce((SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2), 10), "
    "(SELECT total(Count) FROM UserBoosterDataModel), "
    "(SELECT total(json_extract(stage.value, '$.IsCompleted')) FROM UserGameDataModel, "
    "json_each(UserGameDataModel.Json, '$.CurrentGameEvents') event, json_each(event.value, '$.StagesProgress') stage "
    "WHERE UserDataType = 320)";

} // namespace

TEST_F(PaidStages, AreSavedWithTheLevelThatCompletesThem) {
    for (const Case& one : {Case{GameEventType::CookieJar, 15, 14, {1}, {"14 10 18 1", "15 10 18 2"}},
                            Case{GameEventType::IceCream, 25, 22, {4, 5}, {"22 10 28 1", "23 15 28 2"}},
                            Case{GameEventType::PaintPictures, 18, 22, {3, 2}, {"22 13 18 1", "23 18 29 2"}},
                            Case{GameEventType::CascadingEvent, 22, 14, {15}, {"14 10 18 1", "15 10 29 2"}},
                            Case{GameEventType::CascadingEvent, 22, 14, {15, 30}, {"14 10 29 2", "15 15 31 3"}}}) {
        SCOPED_TRACE(NameOf(one.Event));
        ASSERT_NO_FATAL_FAILURE(ComeToLastStep(one));
        EXPECT_EQ(LeftNow(Saved, [] { Get<IKitchenWinConditionStrategy>().Win(); }), one.Left);
        Application::End();
        std::filesystem::remove_all(Player / "");
        std::filesystem::create_directories(Player / "");
        Open();
    }
}

TEST_F(PaidStages, ReachTheCounterOneAfterTheOther) {
    ComeToLastStep({GameEventType::CascadingEvent, 25, 22, {15, 30}, {}});
    Event(GameEventType::IceCream).StartEvent();
    for (int wins : {4, 5}) Event(GameEventType::IceCream).AddProgress(GameEventTarget::Levels, wins);
    Get<IKitchenWinConditionStrategy>().Win();
    std::string seen;
    ASSERT_TRUE(PassUntil([&] {
        std::string gems = std::to_string(Get<IUserCurrencyProvider>().GetCurrencyCount(CurrencyType::Gems)) + " ";
        if (!seen.ends_with(gems)) seen += gems;
        if (!Tap("TapPanel/Tap") && !Tap("RewardScreen/Tap")) Touch({640, 360});
        return CurrentScene() == SceneType::Meta;
    }));
    EXPECT_EQ(seen, "10 15 20 "); // when each gift is opened
}
