#include "game/events/cookies/level_bonuses.h"

#include "game/level/boosters/booster_stock.h"
#include "game/level/earnings/combo_controller.h"

void LevelBonuses::ApplyLevelBonus(const std::vector<ShopProduct>& rewards) {
    auto give = [this](KitchenBoosterType booster) {
        _boosters.AddFreeBooster(booster);
        _free.insert(booster);
    };
    for (const ShopProduct& reward : rewards) {
        if (reward.Type == ShopProductType::ComboProfit) _combo.SetMultiplier(2);
        if (reward.Type == ShopProductType::FreeFreezeBooster) give(KitchenBoosterType::Freezing);
        if (reward.Type == ShopProductType::FreeSuperDonutBooster) give(KitchenBoosterType::SuperDoughnut);
    }
}

void LevelBonuses::Reset() {
    _combo.SetMultiplier(1);
    for (KitchenBoosterType booster : std::exchange(_free, {})) _boosters.Reset(booster);
}
