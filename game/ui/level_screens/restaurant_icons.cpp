#include "game/ui/level_screens/restaurant_icons.h"

#include "engine/base/describe.h"

#include <algorithm>

DESCRIBED(RestaurantIconBinding)
DESCRIBED(RestaurantsIconConfigContainer)

static const AssetKind<RestaurantsIconConfigContainer> iconFiles("config/restaurant-icons");

const RestaurantIconBinding* RestaurantsIconConfig::Find(KitchenNameType kitchen) const {
    auto found = std::find_if(RestaurantIconBindings.begin(), RestaurantIconBindings.end(),
                              [kitchen](const auto& binding) { return binding.Kitchen == kitchen; });
    return found == RestaurantIconBindings.end() ? nullptr : &*found;
}

AssetReference RestaurantsIconConfig::GetSprite(KitchenNameType kitchen) const {
    const RestaurantIconBinding* binding = Find(kitchen);
    return binding ? binding->Sprite : AssetReference();
}

bool RestaurantsIconConfig::ShowMapDownloadButton(KitchenNameType kitchen) const {
    const RestaurantIconBinding* binding = Find(kitchen);
    return binding && binding->ShowMapDownloadButton;
}
