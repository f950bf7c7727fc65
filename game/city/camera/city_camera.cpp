#include "game/city/camera/city_camera.h"

#include "engine/base/numbers.h"
#include "engine/device/screen.h"
#include "engine/motion/property.h"
#include "engine/scene/component_class.h"

COMPONENT(CityCamera)

namespace {

/// Where the middle of a view of this length may be. One that is longer than the map stays in its middle.
Vector2 Range(float mapFrom, float mapTo, float view) {
    auto from = static_cast<float>(RoundHalfToEven(mapFrom + view / 2, 1));
    auto to = static_cast<float>(RoundHalfToEven(mapTo - view / 2, 1));
    if (from > to) from = to = (mapFrom + mapTo) / 2;
    return {from, to};
}

Vector2 ClosestPoint(const Rect& bounds, Vector2 point) {
    return {std::clamp(point.X, bounds.Min.X, bounds.Max.X), std::clamp(point.Y, bounds.Min.Y, bounds.Max.Y)};
}

} // namespace

// ---- Where it may be

Rect CityCamera::Limits() const {
    Vector2 screen = Screen::Size();
    Vector2 view = screen * (2 * Size() / screen.Y);
    Vector2 x = Range(_topLeftPoint.X, _bottomRightPoint.X, view.X);
    Vector2 y = Range(_bottomRightPoint.Y, _topLeftPoint.Y, view.Y);
    return {{x.X, y.X}, {x.Y, y.Y}};
}

Rect CityCamera::LuftBounds() const {
    Rect limits = Limits();
    Vector2 size = limits.Size() - _backSlash;
    return Rect::Around(limits.Centre(), {std::max(size.X, 0.0f), std::max(size.Y, 0.0f)});
}

void CityCamera::Place(Vector2 position) { Object().SetPosition(ClosestPoint(Limits(), position)); }

void CityCamera::OnCreated() { Screen::Changed().Subscribe(this, &CityCamera::OnScreenChanged); }

void CityCamera::OnScreenChanged() { SetOrthographicSize(Size(), Screen::Size() / 2); }

// ---- Movements

void CityCamera::SetPosition(Vector2 position) {
    Stop();
    Place(position);
}

void CityCamera::MoveTo(Vector2 position, std::function<void()> onComplete, float movingTime) {
    _moveTweener.Kill();
    auto former = std::exchange(_onComplete, std::move(onComplete));
    Move(position, &CityCamera::Limits, movingTime, _ease);
    if (former) former(); // it may want to fly elsewhere
}

void CityCamera::Glide(Vector2 way) {
    Stop();
    Move(CameraPosition() + way, &CityCamera::Limits, _inertiaMoveTime, Ease::OutCubic);
}

void CityCamera::MoveLuft() {
    Stop();
    Move(CameraPosition(), &CityCamera::LuftBounds, _backSlashTime, Ease::OutQuad);
}

void CityCamera::Move(Vector2 goal, Rect (CityCamera::*bounds)() const, float seconds, Ease ease) {
    _goal = goal;
    _bounds = bounds;
    auto step = [this, start = CameraPosition()](float share) { Place(ValueBetween(start, Goal(), share)); };
    _moveTweener = TweenNumber(this, 0, 1, seconds, step).Easing(ease).Then([this] {
        TellEnd();
        if (!_moveTweener.IsAlive() && !IsInsideLuft()) MoveLuft();
    });
}

/// Asked for in each step: a zoom may change it on the way.
Vector2 CityCamera::Goal() const { return ClosestPoint((this->*_bounds)(), _goal); }

void CityCamera::Stop() {
    _moveTweener.Kill();
    TellEnd();
}

void CityCamera::TellEnd() {
    if (auto onComplete = std::exchange(_onComplete, nullptr)) onComplete();
}

float CityCamera::PixelsToGo() const {
    return _moveTweener.IsAlive() ? Distance(ToScreen(CameraPosition()), ToScreen(Goal())) : 0;
}

// ---- Zoom

Vector2 CityCamera::ZoomBounds() const {
    constexpr float LargeScreen = 7;
    float inches = Length(Screen::Size()) / Screen::DotsPerInch();
    Vector2 bounds = inches < LargeScreen ? _zoomBoundsForSmallScreen : _zoomBoundsForLargeScreen;
    float farthest = FarthestSize();
    return {std::min(bounds.X, farthest), std::min(bounds.Y, farthest)};
}

Vector2 CityCamera::LuftZoom() const {
    Vector2 bounds = ZoomBounds();
    return {bounds.X * (1 - _zoomLuft), std::min(bounds.Y * (1 + _zoomLuft), FarthestSize())};
}

/// At which the map just fills the screen.
float CityCamera::FarthestSize() const {
    Vector2 map = _bottomRightPoint - _topLeftPoint, screen = Screen::Size();
    return std::min(-map.Y, map.X * screen.Y / screen.X) / 2;
}

void CityCamera::SetOrthographicSize(float size, Vector2 fixedPoint) {
    Vector2 position = CameraPosition();
    Vector2 beyond = position - ClosestPoint(LuftBounds(), position);
    Vector2 held = ToWorld(fixedPoint);
    SetSize(std::min(size, FarthestSize()));
    // Whoever has been pulled out of the box stays out, no farther than before: springing back is another movement.
    Rect bounds = LuftBounds();
    bounds = bounds.Including(bounds.MovedBy(beyond));
    Place(ClosestPoint(bounds, position + held - ToWorld(fixedPoint)));
}
