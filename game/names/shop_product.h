// One thing that is paid or received: every price and every reward of the game is a list of them.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/fields.h"

#include <string>
#include <vector>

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
    /// Whether it is such a booster, and any number of it may be used for some time.
    bool IsEndlessBooster() const { return ProductUnit == ShopProductUnit::Minutes && IsStartBooster(); }
    /// Whether its count is told in minutes.
    bool IsForSomeTime() const {
        return Type == ShopProductType::EndlessLives || ProductUnit == ShopProductUnit::Minutes;
    }
    /// "Type = Gem, Count = 5 Countable"
    std::string ToString() const;
    /// "[Gem - x5]", "[EndlessLives - 30min]"
    std::string ToShortString() const;

    bool operator==(const ShopProduct&) const = default;
    FIELDS(Type, Count, ProductUnit)
};

/// How much of one kind is in a price or a reward; 0 when there is none.
int CountOf(ShopProductType type, const std::vector<ShopProduct>& products);
