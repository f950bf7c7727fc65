// What the player can own in his wallet.
#pragma once
#include "engine/base/enumerations.h"

ENUM(CurrencyType, None = 0, CoinsDistrict1 = 1, Gems = 2, Stars = 3, CoinsDistrict2 = 5)

class CurrencyTypeHelper {
public:
    /// Each district has coins of its own.
    static bool IsCoins(CurrencyType type) {
        return type == CurrencyType::CoinsDistrict1 || type == CurrencyType::CoinsDistrict2;
    }
};
