// The camera over the road. A finger takes it along sideways, and it coasts on. Whoever comes to a new road sees all of
// it first, from its end to its beginning.
#pragma once
#include "engine/base/geometry.h"
#include "engine/motion/tween.h"

class CityCamera;
class IUIManager;
struct Finger;

class AlternativeLevelsCameraScroller final : public Living {
public:
    AlternativeLevelsCameraScroller(CityCamera& camera, IUIManager& uiManager);

private:
    bool IgnoreTouch() const;
    void OnFingerDown(Finger& finger);
    void OnGesture(const std::vector<Finger>& fingers);
    void OnFingerUp(Finger& finger);

    CityCamera& _camera;
    IUIManager& _uiManager;
    int _fingersTouchDownCount = 0;
    Vector2 _lastDelta; // of the only finger
};

class AlternativeLevelScrollCameraAnimation final : public Living {
public:
    explicit AlternativeLevelScrollCameraAnimation(CityCamera& camera) : _camera(camera) {}
    /// To the end of the road.
    void PrepareScroll();
    /// Calls at once when all of the road can be seen anyway.
    void ShowCameraScroll(std::function<void()> callback);

private:
    bool NeedScroll() const;

    CityCamera& _camera;
};
