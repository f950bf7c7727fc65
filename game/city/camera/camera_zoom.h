// Zooms the camera over the city. It may swing a little beyond its bounds, and settles back into them.
#pragma once
#include "engine/base/geometry.h"
#include "engine/motion/tween.h"

class CityCamera;

class ICameraZoomStrategy {
public:
    virtual ~ICameraZoomStrategy() = default;
    /// Two fingers have moved apart by so many pixels of a screen 1080 high. What lies at `middle` of the screen stays
    /// there.
    virtual void DoZoomOffset(float offset, Vector2 middle) = 0;
    /// Half the height that is seen, in units of the world. Who also flies gives the time of the flight.
    virtual void SetNewZoom(float size, float seconds) = 0;
};

class CameraZoomTweenStrategy final : public ICameraZoomStrategy, public Living {
public:
    explicit CameraZoomTweenStrategy(CityCamera& cityCamera) : _cityCamera(cityCamera) {}
    void DoZoomOffset(float offset, Vector2 middle) override;
    void SetNewZoom(float size, float seconds) override;

private:
    void ZoomTo(float size, Vector2 fixedPoint, float seconds);

    CityCamera& _cityCamera;
    Tween _zoomTweener;
    float _goal = 0; // of the tween
};
