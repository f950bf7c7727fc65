// The icon of each restaurant: the asset "config/restaurant-icons".
#pragma once
#include "engine/device/assets.h"
#include "game/level/kitchen_name_type.h"

#include <vector>

struct RestaurantIconBinding {
    KitchenNameType Kitchen = KitchenNameType::None;
    AssetReference Sprite;
    bool ShowMapDownloadButton = false; // on the map, while its files are not there

    void Describe(auto& field) {
        field("Kitchen", Kitchen);
        field("Sprite", Sprite);
        field("ShowMapDownloadButton", ShowMapDownloadButton);
    }
};

struct RestaurantsIconConfigContainer {
    std::vector<RestaurantIconBinding> RestaurantIconBindings;

    void Describe(auto& field) { field("RestaurantIconBindings", RestaurantIconBindings); }
};
