// Leads the camera over the city.
#pragma once
#include "game/names/kitchen_name_type.h"

#include <functional>

class IMetaSceneCameraMovementStrategy {
public:
    virtual ~IMetaSceneCameraMovementStrategy() = default;
    /// `onFinish` may be empty. Zero seconds: at once.
    virtual void MoveToRestaurant(KitchenNameType kitchen, std::function<void()> onFinish, float moveTime) = 0;
};
