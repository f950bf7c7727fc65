// What the game reports of a walk on the long road.
#include "game/alternative_levels/analytics.h"
#include "game/economy/user_currency.h"
#include "game/level/win_conditions.h"
#include "tests/game/alternative_levels/walked_road.h"
#include "tests/game/analytics/told_services.h"

#include <sstream>

namespace {

struct RoadAnalytics : WalkedRoad {
    /// Without what levels report everywhere.
    static std::string TakeTold() {
        std::istringstream all(::TakeTold("events"));
        std::string told;
        for (std::string line; std::getline(all, line);)
            if (line.starts_with("motochief ")) told += line.substr(10) + "\n";
        return told;
    }
};

constexpr const char* LostLevel = R"({"lvlstart":{"lvl":"Burgers_33","event_lvl":"Seafood_100009",STOCK}}
{"fail_window":{"lvl":"Burgers_33","event_lvl":"Seafood_100009","result":"close"}}
{"lvlfail":{"lvl":"Burgers_33","event_lvl":"Seafood_100009",STOCK,"goal":14,"goal_complete":0,"attempts":1}}
{"save_window":{"lvl":"Burgers_33","event_lvl":"Seafood_100009","result":"continue","amount":35}}
)";

} // namespace

TEST_F(RoadAnalytics, TellHowItsLevelsGo) {
    BeginToPlay();
    EnterLevel(FirstLevel);
    EnterRoad(8);
    Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, 100);
    TakeTold();
    PlayNext();
    Stop(TimeIsUp);
    SeeOffer();
    LeaveOffer("AlternativeLevelSaveProgressWindow");
    Touch("AlternativeLevelSaveProgressWindow/Buy");
    std::string told = TakeTold();
    for (size_t stock; (stock = told.find("\"availiable_boosters\"")) != told.npos;) {
        constexpr std::string_view Last = "\"lives\":\"5\"";
        told.replace(stock, told.find(Last, stock) + Last.size() - stock, "STOCK");
    }
    EXPECT_EQ(told, LostLevel);

    PlayNext();
    TakeTold();
    Get<IKitchenWinConditionStrategy>().Win();
    EXPECT_TRUE(TakeTold().starts_with(R"({"lvlwin":{"lvl":"Burgers_33","event_lvl":"Seafood_100009",)"));
    Get<AlternativeLevelAnalyticsEventSender>().SendReward({{ShopProductType::Gem, 15}});
    EXPECT_EQ(TakeTold(), R"({"reward_receive":{"lvl":"Burgers_33","event_lvl":"Seafood_100009","reward":"Gem : 15"}})"
                          "\n");
    Progress().FinishEvent();
    Get<AlternativeLevelAnalyticsEventSender>().SendClickIcon();
    EXPECT_EQ(TakeTold(), "") << "nobody walks it";
}
