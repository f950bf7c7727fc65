// Gifts that are no goods, but help in one level: coins for a combo count twice, and boosters cost nothing.
#pragma once
#include "game/names/kitchen_booster_type.h"
#include "game/names/shop_product.h"

#include <set>

class IComboMultiplierProvider;
class IFreeBoosterProvider;

class LevelBonuses final {
public:
    LevelBonuses(IComboMultiplierProvider& combo, IFreeBoosterProvider& boosters)
        : _combo(combo), _boosters(boosters) {}
    /// One use for each gift, whatever its count.
    void ApplyLevelBonus(const std::vector<ShopProduct>& rewards);
    /// What has not been used is gone. The player's own boosters stay.
    void Reset();

private:
    IComboMultiplierProvider& _combo;
    IFreeBoosterProvider& _boosters;
    std::set<KitchenBoosterType> _free;
};
