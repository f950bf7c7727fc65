#include "game/alternative_levels/path_camera.h"

#include "engine/device/touch.h"
#include "engine/scene/object_motion.h"
#include "game/city/camera/city_camera.h"
#include "game/ui/windows/ui_manager.h"

#include <algorithm>

// ---- Fingers

AlternativeLevelsCameraScroller::AlternativeLevelsCameraScroller(CityCamera& camera, IUIManager& uiManager)
    : _camera(camera), _uiManager(uiManager) {
    Touch::Down().Subscribe(this, &AlternativeLevelsCameraScroller::OnFingerDown);
    Touch::Gesture().Subscribe(this, &AlternativeLevelsCameraScroller::OnGesture);
    Touch::Up().Subscribe(this, &AlternativeLevelsCameraScroller::OnFingerUp);
}

/// Only while nothing but the main window lies over the road.
bool AlternativeLevelsCameraScroller::IgnoreTouch() const { return _uiManager.OpenedWindowsAmount() != 1; }

void AlternativeLevelsCameraScroller::OnFingerDown(Finger& finger) {
    if (finger.BeganOverUi || ++_fingersTouchDownCount > 1 || IgnoreTouch()) return;
    _lastDelta = {};
    _camera.Stop();
}

void AlternativeLevelsCameraScroller::OnGesture(const std::vector<Finger>& fingers) {
    if (IgnoreTouch() || _fingersTouchDownCount != 1) return;
    auto finger = std::ranges::find_if(
        fingers, [](const Finger& one) { return !one.BeganOverUi && one.Phase != FingerPhase::Up; });
    if (finger == fingers.end() || finger->Movement == Vector2()) return;
    _lastDelta = finger->ScaledMovement;
    _camera.SetPosition(_camera.CameraPosition() - _camera.WayToWorld(finger->Movement));
}

void AlternativeLevelsCameraScroller::OnFingerUp(Finger& finger) {
    if (finger.BeganOverUi || _fingersTouchDownCount == 0 || --_fingersTouchDownCount > 0 || IgnoreTouch()) return;
    constexpr float Least = 0.1f;
    Vector2 flick = std::exchange(_lastDelta, {});
    if (Dot(flick, flick) >= Least && !finger.IsCancelled) _camera.Glide(-flick * _camera.Inertia());
}

// ---- The first look

bool AlternativeLevelScrollCameraAnimation::NeedScroll() const {
    constexpr float Least = 0.5f;
    return _camera.Limits().Size().X >= Least;
}

void AlternativeLevelScrollCameraAnimation::PrepareScroll() {
    if (NeedScroll()) _camera.SetPosition({_camera.Limits().Max.X, _camera.CameraPosition().Y});
}

void AlternativeLevelScrollCameraAnimation::ShowCameraScroll(std::function<void()> callback) {
    constexpr float Rest = 0.5f, Speed = 2.5f; // units in a second
    if (!NeedScroll()) return callback();
    Rect limits = _camera.Limits();
    Sequence(this)
        .Wait(Rest)
        .Append(MoveXTo(_camera.Object(), limits.Min.X, limits.Size().X / Speed))
        .Then(std::move(callback));
}
