// The restaurants.
#pragma once
#include "engine/base/enumerations.h"

ENUM(KitchenNameType, None = 0, Pancakes = 1, Burgers = 2, Chinese = 3, IceCream = 4, TropicBar = 5, Seafood = 6,
     Hawaii = 7)
