#include "game/city/camera/camera_touch.h"

#include "engine/base/frame_clock.h"
#include "engine/base/numbers.h"
#include "engine/device/screen.h"
#include "engine/device/touch.h"
#include "game/city/camera/camera_movement.h"
#include "game/city/camera/camera_zoom.h"
#include "game/ui/windows/ui_manager.h"

CameraTouchEventObserver::CameraTouchEventObserver(ICameraMovementStrategy& movement, ICameraZoomStrategy& zoomable,
                                                   IUIManager& uiManager)
    : _movement(movement), _zoomable(zoomable), _uiManager(uiManager) {
    Touch::Down().Subscribe(this, &CameraTouchEventObserver::OnFingerDown);
    Touch::Gesture().Subscribe(this, &CameraTouchEventObserver::OnGesture);
    Touch::Up().Subscribe(this, &CameraTouchEventObserver::OnFingerUp);
}

bool CameraTouchEventObserver::IgnoreTouch() const { return _uiManager.OpenedWindowsAmount() > 1; }

void CameraTouchEventObserver::OnFingerDown(Finger& finger) {
    if (finger.BeganOverUi || ++_fingersTouchDownCount > 1 || IgnoreTouch()) return;
    _lastDelta = {};
    if (_movement.Stop()) finger.IsUsed = true;
}

void CameraTouchEventObserver::OnGesture(const std::vector<Finger>& fingers) {
    if (IgnoreTouch()) return;
    std::vector<const Finger*> onCity;
    for (const Finger& finger : fingers)
        if (!finger.BeganOverUi && finger.Phase != FingerPhase::Up) onCity.push_back(&finger);
    if (onCity.size() == 1 && !_activeZoom) Pan(*onCity[0]);
    if (onCity.size() == 2) Pinch(*onCity[0], *onCity[1]);
}

void CameraTouchEventObserver::Pan(const Finger& finger) {
    constexpr float Frame = 1.0f / 60;
    constexpr float Memory = 0.05f; // seconds; whoever rests longer before he lets go wants no glide
    if (finger.Movement != Vector2()) _movement.MoveTouch(finger.Movement);
    float step = FrameClock::Step();
    if (step > 0) _lastDelta = Lerp(_lastDelta, finger.ScaledMovement * (Frame / step), Clamp01(step / Memory));
}

/// The city keeps to the middle between the fingers.
void CameraTouchEventObserver::Pinch(const Finger& one, const Finger& other) {
    _activeZoom = true;
    if (one.WentDown() || other.WentDown()) return;
    if (Vector2 way = (one.Movement + other.Movement) / 2; way != Vector2()) _movement.MoveTouch(way);
    Vector2 apart = other.Position - one.Position;
    float offset = Length(apart) - Length(apart - other.Movement + one.Movement);
    constexpr float ReferenceHeight = 1080;
    _zoomable.DoZoomOffset(offset * ReferenceHeight / Screen::Size().Y, (one.Position + other.Position) / 2);
}

void CameraTouchEventObserver::OnFingerUp(Finger& finger) {
    if (finger.BeganOverUi || _fingersTouchDownCount == 0 || --_fingersTouchDownCount > 0) return;
    bool canGlide = !std::exchange(_activeZoom, false) && finger.TapCount == 0 && !finger.IsCancelled;
    if (!IgnoreTouch()) _movement.FinishTouch(canGlide ? _lastDelta : Vector2());
}
