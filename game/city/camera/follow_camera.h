// Keeps the camera on somebody who walks through the city.
//
//     _followCamera.StartFollow(*this, [this] { Walk(); });  // on the way there and back: once the camera has arrived
//     _followCamera.StopFollow(*this);                       // has arrived, or was broken off
#pragma once
#include "engine/base/geometry.h"
#include "engine/inject/hooks.h"

#include <functional>
#include <vector>

class CityCamera;
class ICameraZoomStrategy;

class IFollowAble {
public:
    virtual ~IFollowAble() = default;
    virtual Vector2 TargetPosition() const = 0; // in the world
    virtual float CameraZoom() const = 0;       // half the height that is seen, in units of the world
};

class FollowCameraFacade final : public ITickable {
public:
    FollowCameraFacade(CityCamera& cityCamera, ICameraZoomStrategy& zoomStrategy)
        : _cityCamera(cityCamera), _zoomStrategy(zoomStrategy) {}
    /// Flies to the target, zooms as it wishes, and follows it from then on. Calls `onRichTarget` once: on arrival,
    /// when a finger stops the flight, or at once when somebody else is followed already; then that one keeps the
    /// camera.
    void StartFollow(IFollowAble& target, std::function<void()> onRichTarget);
    /// Also before the camera has arrived: then nobody is called any more. Harmless for one that is not followed.
    void StopFollow(IFollowAble& target);
    void Tick() override;

private:
    CityCamera& _cityCamera;
    ICameraZoomStrategy& _zoomStrategy;
    IFollowAble* _target = nullptr;
    Vector2 _behind;                       // the target, when a finger has stopped the flight; soon made up for
    std::vector<IFollowAble*> _approached; // the camera is on its way to them
};
