#include "game/ui/level_screens/restaurant_icons.h"

#include "engine/base/describe.h"

DESCRIBED(RestaurantIconBinding)
DESCRIBED(RestaurantsIconConfigContainer)

static const AssetKind<RestaurantsIconConfigContainer> iconFiles("config/restaurant-icons");
