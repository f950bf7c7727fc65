// The restaurants.
#pragma once
#include "engine/base/enumerations.h"

ENUM(KitchenNameType, None = 0, Pancakes = 1, Burgers = 2, Chinese = 3, IceCream = 4, TropicBar = 5, Seafood = 6,
     Hawaii = 7)

/// So many restaurants further along the player's way.
inline KitchenNameType KitchenAfter(KitchenNameType kitchen, int steps = 1) {
    return static_cast<KitchenNameType>(static_cast<int>(kitchen) + steps);
}
