#include "game/city/camera/follow_camera.h"

#include "engine/base/frame_clock.h"
#include "game/city/camera/camera_zoom.h"
#include "game/city/camera/city_camera.h"
#include "game/frame/log/logger.h"

void FollowCameraFacade::StartFollow(IFollowAble& target, std::function<void()> onRichTarget) {
    constexpr float Flight = 1; // second
    if (_target) {
        Logger::LogWarning("Trying to set camera follower when follower Exist ");
        return onRichTarget();
    }
    _approached.push_back(&target);
    auto arrive = [this, &target, onRichTarget = std::move(onRichTarget)] {
        if (std::erase(_approached, &target) == 0) return; // it has been stopped, and may be gone
        _target = &target;
        _behind = _cityCamera.CameraPosition() - target.TargetPosition();
        onRichTarget();
    };
    _cityCamera.MoveTo(target.TargetPosition(), std::move(arrive), Flight);
    _zoomStrategy.SetNewZoom(target.CameraZoom(), Flight);
}

void FollowCameraFacade::StopFollow(IFollowAble& target) {
    std::erase(_approached, &target);
    if (_target == &target) _target = nullptr;
}

void FollowCameraFacade::Tick() {
    constexpr float Pace = 6; // shares of the way in a second
    if (!_target || !_approached.empty()) return;
    _behind = _behind * std::exp(-Pace * FrameClock::Step());
    _cityCamera.SetPosition(_target->TargetPosition() + _behind);
}
