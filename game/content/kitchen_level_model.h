// One level, as designers describe it.
#pragma once
#include "game/level/kitchen_name_type.h"

struct KitchenLevelModel {
    KitchenNameType Kitchen = KitchenNameType::None;
};
