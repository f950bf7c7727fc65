// What the player finds on the card before a level of the long road.
#include "game/economy/user_currency.h"
#include "game/level/boosters/user_booster.h"
#include "tests/game/alternative_levels/walked_road.h"

using RoadCard = WalkedRoad;

TEST_F(RoadCard, SellsABoosterAndTakesItAlong) {
    BeginToPlay();
    EnterLevel(FirstLevel);
    EnterRoad(0);
    auto& stock = Get<IUserBoosterProvider>();
    while (stock.TryConsumeBooster(KitchenBoosterType::NiceMusic)) {
    }
    Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, 100);
    Pass(1);
    Touch("NextLevel");
    Pass(2);
    Touch("SelectLevelWindow/NiceMusic");
    ASSERT_TRUE(PassUntil([] { return Seen("BuyBoosterWindow"); }));
    Pass(1);
    Touch("BuyBoosterWindow/Buy");
    ASSERT_TRUE(PassUntil([] { return !Seen("BuyBoosterWindow"); }));
    int bought = stock.GetBoosterAmount(KitchenBoosterType::NiceMusic);
    EXPECT_GT(bought, 0);
    Pass(2);
    Touch("SelectLevelWindow/NiceMusic");
    Pass(1);
    Touch("SelectLevelWindow/Start");
    SeeLevelBegin();
    EXPECT_EQ(stock.GetBoosterAmount(KitchenBoosterType::NiceMusic), bought - 1);
}
