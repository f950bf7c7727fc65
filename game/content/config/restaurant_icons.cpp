#include "game/content/config/restaurant_icons.h"

#include "engine/base/describe.h"
#include "game/frame/basics/kitchen_resource.h"

DESCRIBED(RestaurantIconBinding)
DESCRIBED(RestaurantsIconConfigContainer)

static const AssetKind<RestaurantsIconConfigContainer> iconFiles("config/restaurant-icons");

const RestaurantIconBinding* RestaurantsIconConfig::Find(KitchenNameType kitchen) const {
    return FindResource(RestaurantIconBindings, kitchen);
}

AssetReference RestaurantsIconConfig::GetSprite(KitchenNameType kitchen) const {
    const RestaurantIconBinding* binding = Find(kitchen);
    return binding ? binding->Sprite : AssetReference();
}

PictureRef RestaurantsIconConfig::GetPicture(KitchenNameType kitchen) const {
    AssetReference sprite = GetSprite(kitchen);
    return sprite ? Pictures::Get(sprite.Key()) : nullptr;
}

bool RestaurantsIconConfig::ShowMapDownloadButton(KitchenNameType kitchen) const {
    const RestaurantIconBinding* binding = Find(kitchen);
    return binding && binding->ShowMapDownloadButton;
}
