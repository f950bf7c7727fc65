// Where the camera shows each restaurant of the town.
#pragma once
#include "engine/base/geometry.h"
#include "game/names/kitchen_name_type.h"

class IRestaurantPositionProvider {
public:
    virtual ~IRestaurantPositionProvider() = default;
    virtual Vector2 GetPosition(KitchenNameType kitchen) = 0;
};
