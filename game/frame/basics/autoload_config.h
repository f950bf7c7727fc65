// Levels after which the next one begins at once, without a look at the town: the asset "config/autoload".
#pragma once
#include "engine/base/fields.h"
#include "game/names/district_type.h"
#include "game/names/kitchen_name_type.h"

#include <vector>

/// Names a level in lists of configuration.
struct BaseLevelInfoModel {
    int Level = 0;
    ::DistrictType DistrictType = ::DistrictType::CookingCity;
    ::KitchenNameType KitchenNameType = ::KitchenNameType::None;

    FIELDS(Level, DistrictType, KitchenNameType)
};

struct AutoloadConfigAsset {
    std::vector<BaseLevelInfoModel> Levels;

    void Describe(auto& field) { field("Levels", Levels); }
};
