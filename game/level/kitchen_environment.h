// Walls, counter and street of a restaurant.
#pragma once
#include "game/level/kitchen_name_type.h"

class IKitchenEnvironmentBuilder {
public:
    virtual ~IKitchenEnvironmentBuilder() = default;
    virtual void CreateEnvironment(KitchenNameType kitchenNameType) = 0;
};
