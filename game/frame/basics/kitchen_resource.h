// An asset that belongs to a restaurant.
#pragma once
#include "engine/base/fields.h"
#include "engine/device/assets.h"
#include "game/names/kitchen_name_type.h"

#include <vector>

struct KitchenResource {
    KitchenNameType Kitchen = KitchenNameType::None;
    ::AssetReference AssetReference;

    FIELDS(Kitchen, AssetReference)
};

/// The first entry of the restaurant, in any such list; null without one.
template <class Resource>
const Resource* FindResource(const std::vector<Resource>& resources, KitchenNameType kitchen) {
    for (const Resource& resource : resources)
        if (resource.Kitchen == kitchen) return &resource;
    return nullptr;
}
