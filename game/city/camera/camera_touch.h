// What fingers do to the city: one takes it along and lets it glide, two zoom. The wheel of a mouse is two fingers
// (engine/device/touch.h).
//
// Only fingers that went down on the city count, and only while no window lies over it. After a pinch nothing moves
// before all of them are up.
#pragma once
#include "engine/base/geometry.h"
#include "engine/base/life.h"

#include <vector>

struct Finger;
class ICameraMovementStrategy;
class ICameraZoomStrategy;
class IUIManager;

class CameraTouchEventObserver final : public Living {
public:
    CameraTouchEventObserver(ICameraMovementStrategy& movement, ICameraZoomStrategy& zoomable, IUIManager& uiManager);

private:
    bool IgnoreTouch() const;
    void OnFingerDown(Finger& finger);
    void OnGesture(const std::vector<Finger>& fingers);
    void OnFingerUp(Finger& finger);
    void Pan(const Finger& finger);
    void Pinch(const Finger& one, const Finger& other);

    ICameraMovementStrategy& _movement;
    ICameraZoomStrategy& _zoomable;
    IUIManager& _uiManager;

    int _fingersTouchDownCount = 0;
    bool _activeZoom = false; // two fingers have been down
    Vector2 _lastDelta;       // of the single finger, in a frame of a sixtieth of a second
};
