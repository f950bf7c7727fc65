#include "game/city/camera/camera_movement.h"

#include "game/city/buildings/restaurant_position.h"
#include "game/city/camera/city_camera.h"

bool CameraMovementStrategy::Stop() {
    constexpr float Noticed = 30; // pixels
    bool wasRunning = _cityCamera.PixelsToGo() > Noticed;
    if (_flight != Flight::ToRestaurant) _cityCamera.Stop();
    return wasRunning;
}

void CameraMovementStrategy::MoveTouch(Vector2 delta) {
    if (_flight == Flight::None) _cityCamera.SetPosition(_cityCamera.CameraPosition() - _cityCamera.WayToWorld(delta));
}

void CameraMovementStrategy::FinishTouch(Vector2 delta) {
    if (_flight != Flight::None) return;
    if (!_cityCamera.IsInsideLuft())
        _cityCamera.MoveLuft();
    else if (Dot(delta, delta) >= 0.1f)
        _cityCamera.Glide(-delta * _cityCamera.Inertia());
}

void CameraMovementStrategy::MoveTo(Vector2 position, std::function<void()> onCameraMoved, float movingTime) {
    auto end = [this, onCameraMoved = std::move(onCameraMoved)] {
        _flight = Flight::None;
        if (onCameraMoved) onCameraMoved();
    };
    _cityCamera.MoveTo(position, std::move(end), movingTime);
    _flight = Flight::ToPlace;
}

void CameraMovementStrategy::MoveToRestaurant(KitchenNameType kitchen, std::function<void()> onFinish, float moveTime) {
    Vector2 position = _restaurants.GetPosition(kitchen);
    if (moveTime > 0) {
        MoveTo(position, std::move(onFinish), moveTime);
        _flight = Flight::ToRestaurant;
    } else {
        _cityCamera.SetPosition(position);
        if (onFinish) onFinish();
    }
}
