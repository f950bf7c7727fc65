// An asset that belongs to a restaurant.
#pragma once
#include "engine/device/assets.h"
#include "game/level/kitchen_name_type.h"

struct KitchenResource {
    KitchenNameType Kitchen = KitchenNameType::None;
    ::AssetReference AssetReference;

    void Describe(auto& field) {
        field("Kitchen", Kitchen);
        field("AssetReference", AssetReference);
    }
};
