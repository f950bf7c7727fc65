// A won level completes a stage of an event, and the game is killed at one of its saves: the level counts and the stage
// is paid, or neither.
#include "game/events/cascading/strategy.h"
#include "game/events/game_event_launcher.h"
#include "game/events/running_events.h"
#include "game/level/win_conditions.h"
#include "tests/game/game_cut_short.h"

namespace {

const std::string Gems = "SELECT total(Amount) FROM CurrencyWalletModel WHERE CurrencyType = 2";
const std::string Boosters = "SELECT total(Count) FROM UserBoosterDataModel";

struct KilledWin : GameCutShort {
    /// Its second stage, on a day on which it runs. The gift is what the query counts.
    void WinLastLevelOfStage(GameEventType type, const DateTime& day, GameEventTarget target, const std::string& gift) {
        constexpr int Level = 21;
        Clock.SetDate(day);
        Begin();
        PressPlay();
        EnterLevel(Level);
        EnterTown();
        GameEventFacadeObject& event = *Services().Get<IGameEvents>().GetGameEvent(type);
        event.StartEvent(); // other things greet first
        auto goal = [&] { return event.Progress().GetStageTargetCount(event.Progress().CurrentStageIndex(), target); };
        event.AddProgress(target, goal());
        event.AddProgress(target, goal() - 1);
        EnterLevel(Level);
        if (type == GameEventType::CascadingEvent)
            FindRunning<CascadingEventExecutionStrategy>(Services().Get<RunningEventsStrategyProvider>())
                ->SetUnconfirmedCookies(5);

        ASSERT_EQ(event.Progress().GetCompletedStagesCount(), 1);
        States left = LeftNow("SELECT (" + gift +
                                  "), (SELECT MaxAvailableLevel FROM DistrictLevelProgressModel), "
                                  "(SELECT Json FROM UserGameDataModel WHERE UserDataType = 320)",
                              [] { Get<IKitchenWinConditionStrategy>().Win(); });
        EXPECT_EQ(event.Progress().GetCompletedStagesCount(), 2);
        ASSERT_EQ(left.size(), 2u) << "before and after";
        EXPECT_GT(std::stof(left[1]), std::stof(left[0]));
    }
};

} // namespace

TEST_F(KilledWin, OfThePainterCountsWithItsPictureOrNotAtAll) {
    WinLastLevelOfStage(GameEventType::PaintPictures, DateTime(2026, 12, 18, 12), GameEventTarget::Levels, Gems);
}
TEST_F(KilledWin, OfTheIceCreamCountsWithItsGiftOrNotAtAll) {
    WinLastLevelOfStage(GameEventType::IceCream, DateTime(2026, 12, 25, 12), GameEventTarget::Levels, Gems);
}
TEST_F(KilledWin, OfTheCookieHuntCountsWithItsGiftOrNotAtAll) {
    WinLastLevelOfStage(GameEventType::CascadingEvent, DateTime(2026, 12, 22, 12), GameEventTarget::Dishes, Boosters);
}
