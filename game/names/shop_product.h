// One thing that is paid or received: every price and every reward of the game is a list of them.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/fields.h"

#include <string>

ENUM(ShopProductType, None = 0, Gem = 10, CoinsDistrict1 = 20, CoinsDistrict2 = 21, Stars = 30, HP = 100,
     NonstickCoatingBooster = 200, NiceMusicBooster = 210, DoublePriceBooster = 220, ExtraClientsBooster = 221,
     ExtraTimeBooster = 222, SecondChanceBooster = 223, SuperDoughnutBooster = 224, ImmediateCookBooster = 226,
     FreezingBooster = 227, EndlessLives = 300, ComboProfit = 400, FreeSuperDonutBooster = 410, FreeFreezeBooster = 420)

/// In minutes, the count is how long it lasts.
ENUM(ShopProductUnit, Countable = 1, Minutes = 2)

struct ShopProduct {
    ShopProductType Type = ShopProductType::None;
    int Count = 0;
    ShopProductUnit ProductUnit = ShopProductUnit::Countable;

    /// Whether it is a booster that is chosen before a level begins.
    bool IsStartBooster() const;
    /// "Type = Gem, Count = 5 Countable"
    std::string ToString() const;
    /// "[Gem - x5]", "[EndlessLives - 30min]"
    std::string ToShortString() const;

    bool operator==(const ShopProduct&) const = default;
    FIELDS(Type, Count, ProductUnit)
};
