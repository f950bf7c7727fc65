#include "tools/levels/purchases.h"

#include "game/economy/upgrades/upgrade_shop_config.h"
#include "tools/levels/all_trials.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float Usual = 0.6f;

struct Purchase {
    size_t Level;
    std::string Card;
    std::vector<KitchenDishware> Appliances; // that the player has of it
    int Grade;
    int WinsWithout = 0, WinsWith = 0, Games = 0;

    /// Chance alone does not explain it.
    bool IsLoss(float certainty) const {
        auto games = static_cast<float>(Games);
        float share = static_cast<float>(WinsWith + WinsWithout) / (2 * games);
        return static_cast<float>(WinsWithout - WinsWith) > certainty * std::sqrt(2 * games * share * (1 - share));
    }
};

/// All that the shop sells when the levels begin: whoever has an appliance can buy its best grade at once.
std::vector<Purchase> PurchasesOf(const std::vector<KitchenLevelModel>& levels) {
    PassingPlayer player;
    auto& shops = player.Services().Get<IUpgradeShopGradeInfoModelProvider>();
    std::vector<Purchase> purchases;
    for (size_t level = 0; level < levels.size(); level++) {
        const auto& owned = *levels[level].MetaData.RecommendedDishwareInfo;
        for (const UpgradeDishwareModel& card : shops.GetKitchenUpgradeShopModel(levels[level].Kitchen)->Upgrades) {
            std::vector<KitchenDishware> appliances;
            for (const UpgradeDishwareCommandsModel& one : card.UpgradedCommands)
                if (std::ranges::count(owned, one.Dishware, &DishwareDescriptor::Dishware) > 0 &&
                    std::ranges::count(appliances, one.Dishware) == 0)
                    appliances.push_back(one.Dishware);
            for (const GradeInfoModel& sold : card.GradeInfo)
                if (sold.Grade > 1 && !appliances.empty())
                    purchases.push_back({level, card.UpgradeName, appliances, sold.Grade});
        }
    }
    return purchases;
}

void Try(const std::vector<KitchenLevelModel>& levels, std::vector<Purchase>& purchases, int seeds) {
    std::vector<PlannedTrial> plan;
    for (const Purchase& purchase : purchases)
        for (int grade : {purchase.Grade - 1, purchase.Grade})
            for (int seed = 1; seed <= seeds; seed++)
                plan.push_back({purchase.Level,
                                {.Skill = Usual,
                                 .Seed = static_cast<uint64_t>(purchase.Games + seed),
                                 .Appliances = purchase.Appliances,
                                 .Grade = grade}});
    std::vector<LevelTrial> trials = PlayAll(levels, plan);
    auto trial = trials.begin();
    for (Purchase& purchase : purchases) {
        for (int* wins : {&purchase.WinsWithout, &purchase.WinsWith})
            for (int seed = 0; seed < seeds; seed++) *wins += (trial++)->IsWon ? 1 : 0;
        purchase.Games += seeds;
    }
}

} // namespace

bool TellPurchases(const std::vector<KitchenLevelModel>& levels, int seeds) {
    // What looks bad is played again, each time twice as often, until it is certain.
    constexpr int Rounds = 6;
    constexpr float Suspicion = 1, Certainty = 4; // standard deviations
    std::vector<Purchase> purchases = PurchasesOf(levels);
    size_t all = purchases.size();
    for (int round = 0, games = seeds; round < Rounds; round++, games *= 2) {
        Try(levels, purchases, games);
        std::erase_if(purchases, [](const Purchase& one) { return !one.IsLoss(Suspicion); });
    }
    std::erase_if(purchases, [](const Purchase& one) { return !one.IsLoss(Certainty); });
    for (const Purchase& one : purchases)
        fmt::print("level {}: with grade {} of {} {} of {} games are won, without it {}\n",
                   levels[one.Level].LevelNumber, one.Grade, one.Card, one.WinsWith, one.Games, one.WinsWithout);
    fmt::print("{} of {} purchases make a level harder\n", purchases.size(), all);
    return purchases.empty();
}
