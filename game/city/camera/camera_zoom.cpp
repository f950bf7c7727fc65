#include "game/city/camera/camera_zoom.h"

#include "engine/device/screen.h"
#include "game/city/camera/city_camera.h"

void CameraZoomTweenStrategy::DoZoomOffset(float offset, Vector2 middle) {
    if (std::abs(offset) < _cityCamera.ZoomThreshold()) return;
    // Fingers are quicker than the tween: what they have asked for before still counts.
    float size = _zoomTweener.IsAlive() ? _goal : _cityCamera.Size();
    ZoomTo(size - _cityCamera.ZoomSpeed() * offset / 10, middle, _cityCamera.ZoomingTime());
}

void CameraZoomTweenStrategy::SetNewZoom(float size, float seconds) { ZoomTo(size, Screen::Size() / 2, seconds); }

void CameraZoomTweenStrategy::ZoomTo(float size, Vector2 fixedPoint, float seconds) {
    Vector2 range = _cityCamera.LuftZoom();
    _goal = std::clamp(size, range.X, range.Y);
    _zoomTweener.Kill();
    _zoomTweener = TweenNumber(this, _cityCamera.Size(), _goal, seconds,
                               [this, fixedPoint](float size) { _cityCamera.SetOrthographicSize(size, fixedPoint); });
    _zoomTweener.Then([this, fixedPoint] {
        Vector2 bounds = _cityCamera.ZoomBounds();
        if (_goal < bounds.X || _goal > bounds.Y)
            ZoomTo(std::clamp(_goal, bounds.X, bounds.Y), fixedPoint, _cityCamera.ZoomingTime());
    });
}
