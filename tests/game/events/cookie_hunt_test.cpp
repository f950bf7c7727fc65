// The cookie hunt, as designers have planned it: from the dishes of a level to the last gift.
#include "game/economy/user_currency.h"
#include "game/events/cascading/orders.h"
#include "game/events/cascading/strategy.h"
#include "game/events/game_event_launcher.h"
#include "game/events/running_events.h"
#include "game/frame/settings/shipped_config.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "tests/game/played_game.h"

namespace {

struct CookieHunt : PlayedGame {
    void BeginHunt() {
        Clock.SetDate(DateTime(2026, 12, 22, 12));
        Begin();
        PressPlay();
        auto& levels = Services().Get<IDistrictLevelProgressProvider>();
        levels.GetUserProgress(DistrictType::CookingCity).MaxAvailableLevel = 14;
        levels.Save();
        Get<ILoadScreenPresenter>().LoadScene(SceneType::Meta, KitchenNameType::None);
        Pass(0.5f);
        ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta && !Seen("LoadScreen"); }));
        Services()
            .Get<GameEventLauncher>()
            .GetGameEvent(GameEventType::CascadingEvent)
            ->StartEvent(); // the story greets first
    }
    static CascadingEventExecutionStrategy& Hunt() {
        return *FindRunning<CascadingEventExecutionStrategy>(Services().Get<RunningEventsStrategyProvider>());
    }
    /// "stage: cookies", and whether the last level has led there.
    static std::string WinWith(int cookies) {
        Hunt().SetUnconfirmedCookies(cookies);
        Services().Get<RunningEventsStrategyProvider>().OnWinLevel(LevelResultModel());
        const GameEventProgress& progress = Hunt().EventProgress();
        return Format("{0}: {1}{2}", progress.CurrentStageIndex(),
                      progress.GetCurrentStageProgress(GameEventTarget::Dishes),
                      Hunt().Progress().CompleteStageAtLastGame ? " new" : "");
    }
    static int Coins() {
        return Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::CoinsDistrict1).Amount;
    }
    static int Gems() { return Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Gems).Amount; }
};

} // namespace

TEST_F(CookieHunt, CountsTheCookiesOfWonLevelsAndPaysEachStageOnce) {
    BeginHunt();
    int coins = Coins(), gems = Gems();
    EXPECT_EQ(WinWith(8), "0: 8");
    LevelResultModel lost;
    lost.Status = LevelResultStatus::Lost;
    Hunt().SetUnconfirmedCookies(5);
    Services().Get<RunningEventsStrategyProvider>().OnLoseAttempt(lost);
    EXPECT_EQ(WinWith(0), "0: 8");
    EXPECT_EQ(WinWith(9), "1: 2 new"); // what is left over goes into the next stage
    EXPECT_EQ(Hunt().Progress().PreviousStageProgress, 8);
    EXPECT_EQ(Coins(), coins + 300);
    EXPECT_EQ(WinWith(0), "1: 2");
    EXPECT_EQ(WinWith(28), "2: 0 new");
    EXPECT_EQ(WinWith(50), "3: 5 new");
    EXPECT_EQ(WinWith(190), "3: 180");
    EXPECT_EQ(Hunt().State(), GameEventState::WaitComplete);
    EXPECT_TRUE(Hunt().HasCounted());
    EXPECT_EQ(WinWith(7), "3: 180");
    EXPECT_FALSE(Hunt().HasCounted());
    EXPECT_EQ(Coins(), coins + 300);
    EXPECT_EQ(Gems(), gems + 17);
}

TEST_F(CookieHunt, HidesCookiesInALevelAndCountsThoseThatAreServed) {
    BeginHunt();
    Hunt().SetUnconfirmedCookies(3); // of a level that was given up
    EnterLevel(14);
    EXPECT_EQ(Hunt().UnconfirmedCookies(), 0);
    const auto& cookies = Get<ICascadingEventOrdersModel>();
    std::vector<Order> orders = Get<IOrderControllerStorage>().Orders();
    int hidden = 0;
    for (const Order& order : orders) {
        std::vector<OrderedDish> dishes = order->GetDishes();
        for (int dish = 0; dish < static_cast<int>(dishes.size()); dish++) {
            hidden += cookies.Contains(order->OrderModel(), dish) ? 1 : 0;
            order->OrderModel().RemoveDish(dishes[dish]);
            EXPECT_EQ(Hunt().UnconfirmedCookies(), hidden);
        }
    }
    EXPECT_EQ(hidden, ShippedConfig<CascadingEventGenerateConfigModel>("config/event-cookies")
                          ->GetCookies(static_cast<int>(orders.size())));
}

TEST(CookieTable, TakesTheSmallestRowWithRoomForAllVisitors) {
    CascadingEventGenerateConfigModel table;
    table.Cookies = {{10, 3}, {5, 2}, {20, 5}};
    EXPECT_EQ(table.GetCookies(5), 2);
    EXPECT_EQ(table.GetCookies(6), 3);
    EXPECT_EQ(table.GetCookies(12), 5);
    EXPECT_EQ(table.GetCookies(21), 0);
}
