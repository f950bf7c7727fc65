// Leads the camera over the city.
#pragma once
#include "engine/base/geometry.h"
#include "game/names/kitchen_name_type.h"

#include <functional>

class ICameraMovementStrategy {
public:
    virtual ~ICameraMovementStrategy() = default;
    /// Lets the camera stand where it is, unless it flies to a restaurant.
    virtual void Stop() = 0;
    /// A finger has moved by so many pixels, and takes the city along.
    virtual void MoveTouch(Vector2 delta) = 0;
    /// The finger has left the screen; `delta` is its last movement within a frame.
    virtual void FinishTouch(Vector2 delta) = 0;
    /// Calls `onCameraMoved` once, on arrival or when something stops the camera; it may be empty.
    virtual void MoveTo(Vector2 position, std::function<void()> onCameraMoved, float movingTime) = 0;
};

class IMetaSceneCameraMovementStrategy {
public:
    virtual ~IMetaSceneCameraMovementStrategy() = default;
    /// `onFinish` may be empty. Zero seconds: at once.
    virtual void MoveToRestaurant(KitchenNameType kitchen, std::function<void()> onFinish, float moveTime) = 0;
};
