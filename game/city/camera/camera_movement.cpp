#include "game/city/camera/camera_movement.h"

#include "game/city/buildings/restaurant_position.h"
#include "game/city/camera/city_camera.h"

bool CameraMovementStrategy::Stop() {
    constexpr float Noticed = 30; // pixels
    bool wasRunning = _cityCamera.PixelsToGo() > Noticed;
    if (!_cameraInMove) _cityCamera.Stop();
    return wasRunning;
}

void CameraMovementStrategy::MoveTouch(Vector2 delta) {
    if (!_cameraInMove) _cityCamera.SetPosition(_cityCamera.CameraPosition() - _cityCamera.WayToWorld(delta));
}

void CameraMovementStrategy::FinishTouch(Vector2 delta) {
    if (_cameraInMove) return;
    if (!_cityCamera.IsInsideLuft())
        _cityCamera.MoveLuft();
    else if (Dot(delta, delta) >= 0.1f)
        _cityCamera.Glide(-delta * _cityCamera.Inertia());
}

void CameraMovementStrategy::MoveTo(Vector2 position, std::function<void()> onCameraMoved, float movingTime) {
    _cityCamera.MoveTo(position, std::move(onCameraMoved), movingTime);
}

void CameraMovementStrategy::MoveToRestaurant(KitchenNameType kitchen, std::function<void()> onFinish, float moveTime) {
    Vector2 position = _restaurants.GetPosition(kitchen);
    if (moveTime <= 0) {
        _cityCamera.SetPosition(position);
        if (onFinish) onFinish();
        return;
    }
    MoveTo(
        position,
        [this, onFinish = std::move(onFinish)] {
            _cameraInMove = false;
            if (onFinish) onFinish();
        },
        moveTime);
    _cameraInMove = true;
}
