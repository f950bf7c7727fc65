// Leads the camera over the city.
#pragma once
#include "engine/base/geometry.h"
#include "game/names/kitchen_name_type.h"

#include <functional>

class CityCamera;
class IRestaurantPositionProvider;

class ICameraMovementStrategy {
public:
    virtual ~ICameraMovementStrategy() = default;
    /// A finger wants the camera to stand where it is; a flight to a restaurant goes on. True when the city was running
    /// along under the finger: whoever touches it then means nothing that stands there.
    virtual bool Stop() = 0;
    /// The finger has moved by so many pixels, and takes the city along.
    virtual void MoveTouch(Vector2 delta) = 0;
    /// It has left the screen. `delta` is how far it moved in its last frame, on a screen 1080 pixels high.
    virtual void FinishTouch(Vector2 delta) = 0;
    /// Calls `onCameraMoved` once, on arrival or when something stops the camera; it may be empty. Fingers that are
    /// down already do not disturb it.
    virtual void MoveTo(Vector2 position, std::function<void()> onCameraMoved, float movingTime) = 0;
};

class IMetaSceneCameraMovementStrategy {
public:
    virtual ~IMetaSceneCameraMovementStrategy() = default;
    /// `onFinish` may be empty. Zero seconds: at once.
    virtual void MoveToRestaurant(KitchenNameType kitchen, std::function<void()> onFinish, float moveTime) = 0;
};

class CameraMovementStrategy final : public ICameraMovementStrategy, public IMetaSceneCameraMovementStrategy {
public:
    CameraMovementStrategy(CityCamera& cityCamera, IRestaurantPositionProvider& restaurants)
        : _cityCamera(cityCamera), _restaurants(restaurants) {}
    bool Stop() override;
    void MoveTouch(Vector2 delta) override;
    void FinishTouch(Vector2 delta) override;
    void MoveTo(Vector2 position, std::function<void()> onCameraMoved, float movingTime) override;
    void MoveToRestaurant(KitchenNameType kitchen, std::function<void()> onFinish, float moveTime) override;

private:
    enum class Flight { None, ToPlace, ToRestaurant };

    CityCamera& _cityCamera;
    IRestaurantPositionProvider& _restaurants;
    Flight _flight = Flight::None;
};
