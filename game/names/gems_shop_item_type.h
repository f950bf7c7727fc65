// What the gems shop sells. From 100 on these are packs.
#pragma once
#include "engine/base/enumerations.h"

ENUM_OF(GemsShopItemType, uint8_t, None = 0, BoxGems = 10, Mitten = 20, TeapotGems = 30, JarGems = 40, BasketGems = 50,
        FridgeGems = 60, Pack1 = 100, Pack2 = 110, Pack3 = 115, Pack4 = 120, Pack5 = 125, Pack6 = 126, Offer = 150,
        PiggyBank = 160)
