#include "game/city/camera/camera_movement.h"

#include "game/city/camera/city_camera.h"
#include "game/city/map/tile_map_resources.h"
#include "game/frame/log/logger.h"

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
    Vector2 position = PositionOf(kitchen);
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

/// Without a place of its own it is the middle of the town.
Vector2 CameraMovementStrategy::PositionOf(KitchenNameType kitchen) const {
    const TileMapDistrictModel* map = _map.CurrentMap();
    if (const StateTileGroupHolder* restaurant = map ? map->FindGroup(NameOf(kitchen)) : nullptr)
        return restaurant->CameraPosition;
    Vector2 middle = _cityCamera.Limits().Centre();
    Logger::LogWarning(Format("Camera position for kitchen {0} not found! Set default position {1}", kitchen,
                              fmt::format("({:.1f}, {:.1f})", middle.X, middle.Y)));
    return middle;
}
