#include "engine/ui/scroll_area.h"

#include "engine/base/frame_clock.h"
#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/ui/canvas.h"

COMPONENT(ScrollArea)

namespace {
constexpr float SlowingDown = 0.05f; // the share of its speed that is left after a second
constexpr float PullBack = 12;       // how fast what was pulled too far comes back
constexpr float SlowestSpeed = 5;
} // namespace

// All in the points of the window. A content smaller than the window lies at the top and at the left.
Rect ScrollArea::Range() const {
    Rect window = Place().Area();
    Vector2 size = _content->Size() * _content->Object().LocalScale();
    Vector2 free = size - window.Size();
    Vector2 topLeft{window.Min.X, window.Max.Y - size.Y};
    return {{topLeft.X - std::max(free.X, 0.0f), topLeft.Y}, {topLeft.X, topLeft.Y + std::max(free.Y, 0.0f)}};
}

Vector2 ScrollArea::Corner() const { return _content->AreaIn(Object()).Min; }

void ScrollArea::MoveTo(Vector2 corner) {
    Vector2 way = corner - Corner();
    if (!_isHorizontal) way.X = 0;
    if (!_isVertical) way.Y = 0;
    if (way != Vector2()) _content->SetAnchoredPosition(_content->AnchoredPosition() + way);
}

Vector2 ScrollArea::Position() const {
    if (!_content) return {0, 1};
    Rect range = Range();
    Vector2 corner = Corner();
    return {range.Width() > 0 ? (range.Max.X - corner.X) / range.Width() : 0,
            range.Height() > 0 ? (range.Max.Y - corner.Y) / range.Height() : 1};
}

void ScrollArea::SetPosition(Vector2 position) {
    if (!_content) return;
    StopMoving();
    Rect range = Range();
    MoveTo(range.Max - range.Size() * position);
}

void ScrollArea::Show(const UiRect& piece) {
    if (!_content) return;
    Rect window = Place().Area(), area = piece.AreaIn(Object());
    Vector2 way;
    if (area.Min.X < window.Min.X)
        way.X = window.Min.X - area.Min.X;
    else if (area.Max.X > window.Max.X)
        way.X = window.Max.X - area.Max.X;
    if (area.Max.Y > window.Max.Y)
        way.Y = window.Max.Y - area.Max.Y;
    else if (area.Min.Y < window.Min.Y)
        way.Y = window.Min.Y - area.Min.Y;
    StopMoving();
    MoveTo(Corner() + way);
}

void ScrollArea::OnDragBegin(const Finger&) {
    _isDragged = CanBeUsed();
    StopMoving();
}

void ScrollArea::OnDrag(const Finger& finger) {
    if (!_isDragged || !_content) return;
    Vector2 way = Canvas::ToScreen(Object()).Inverse().Direction(finger.Movement);
    Rect range = Range();
    Vector2 corner = Corner();
    // What is pulled too far follows only half as fast.
    if (corner.X + way.X < range.Min.X || corner.X + way.X > range.Max.X) way.X /= 2;
    if (corner.Y + way.Y < range.Min.Y || corner.Y + way.Y > range.Max.Y) way.Y /= 2;
    MoveTo(corner + way);
    if (FrameClock::Step() > 0) _speed = Lerp(_speed, way / FrameClock::Step(), 0.5f);
}

void ScrollArea::OnDragEnd(const Finger&) { _isDragged = false; }

void ScrollArea::OnLateFrame() {
    if (!_content) return;
    if (!_isDragged) {
        float step = FrameClock::Step();
        Rect range = Range();
        Vector2 corner = Corner();
        Vector2 inside{std::clamp(corner.X, range.Min.X, range.Max.X), std::clamp(corner.Y, range.Min.Y, range.Max.Y)};
        if (corner != inside) {
            _speed = {};
            Vector2 next = Lerp(corner, inside, std::min(PullBack * step, 1.0f));
            MoveTo(Distance(next, inside) < 0.5f ? inside : next);
        } else if (Length(_speed) > SlowestSpeed) {
            MoveTo(corner + _speed * step);
            _speed = _speed * std::pow(SlowingDown, step);
        } else {
            _speed = {};
        }
    }
    Vector2 position = Position();
    if (position != _lastPosition) {
        _lastPosition = position;
        Changed(position);
    }
}
