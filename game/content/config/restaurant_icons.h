// The picture of each restaurant: the asset "config/restaurant-icons". It has two tables. The first one shows where the
// player is, the second one where he goes next; there "None" is the picture for the time after the last restaurant.
#pragma once
#include "engine/base/fields.h"
#include "engine/device/assets.h"
#include "engine/device/picture.h"
#include "game/names/kitchen_name_type.h"

#include <vector>

struct RestaurantIconBinding {
    KitchenNameType Kitchen = KitchenNameType::None;
    AssetReference Sprite;
    bool ShowMapDownloadButton = false; // on the map, while its files are not there

    FIELDS(Kitchen, Sprite, ShowMapDownloadButton)
};

struct RestaurantsIconConfig {
    std::vector<RestaurantIconBinding> RestaurantIconBindings;

    /// No reference when there is none.
    AssetReference GetSprite(KitchenNameType kitchen) const;
    /// The same as what an image shows; or none.
    PictureRef GetPicture(KitchenNameType kitchen) const;
    bool ShowMapDownloadButton(KitchenNameType kitchen) const;
    void Describe(auto& field) { field("RestaurantIconBindings", RestaurantIconBindings); }

private:
    const RestaurantIconBinding* Find(KitchenNameType kitchen) const;
};

struct NextRestaurantIconConfig : RestaurantsIconConfig {
    void Describe(auto& field) { RestaurantsIconConfig::Describe(field); }
};

struct RestaurantsIconConfigContainer {
    ::RestaurantsIconConfig RestaurantsIconConfig;
    NextRestaurantIconConfig NextRestaurantsIconConfig;

    FIELDS(RestaurantsIconConfig, NextRestaurantsIconConfig)
};
