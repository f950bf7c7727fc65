/*
 * Moves a content rectangle behind a window, and lets a bar show and change its place. Range says
 * where the content's lower left corner may lie; Position, SetPosition and the return after a pull
 * are reckoned from it. During a drag OnDrag moves the content at once, and OnLateFrame makes a
 * speed of the frame's way, which ComeToRest uses up after the finger has let go. The bar keeps no
 * position itself: it reads the area's each frame and writes it back when dragged.
 */
#include "engine/ui/scroll_area.h"

#include "engine/base/frame_clock.h"
#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"

COMPONENT(ScrollArea)
COMPONENT(ScrollBar)

// ---- Where the content is, all in the points of the window

Vector2 ScrollArea::ContentSize() const { return _content->Size() * _content->Object().LocalScale(); }

// The lower left one of the content.
Vector2 ScrollArea::Corner() const {
    const SceneObject& object = _content->Object();
    return object.LocalPosition().XY() + _content->Area().Min * object.LocalScale();
}

// Where that corner may lie so that nothing is pulled too far. A content smaller than the window lies at the top and at
// the left.
Rect ScrollArea::Range() const {
    // With a window from 0 to 500 and a content 800 high, the corner's Y goes from -300, where the
    // top is seen, to 0, where the bottom is.
    Rect window = Place().Area();
    Vector2 size = ContentSize(), free = size - window.Size();
    Vector2 topLeft{window.Min.X, window.Max.Y - size.Y};
    return {{topLeft.X - std::max(free.X, 0.0f), topLeft.Y}, {topLeft.X, topLeft.Y + std::max(free.Y, 0.0f)}};
}

// Pulled too far, it leaves 0 to 1. A direction without room to scroll gives the top or the left
// end, which also avoids a division by zero.
Vector2 ScrollArea::Position() const {
    if (!_content) return {0, 1};
    Rect range = Range();
    Vector2 corner = Corner();
    return {range.Width() > 0 ? (range.Max.X - corner.X) / range.Width() : 0,
            range.Height() > 0 ? (range.Max.Y - corner.Y) / range.Height() : 1};
}

Vector2 ScrollArea::SeenShare() const {
    if (!_content) return {1, 1};
    Vector2 window = Place().Size(), size = ContentSize();
    return {size.X > window.X ? window.X / size.X : 1, size.Y > window.Y ? window.Y / size.Y : 1};
}

// ---- Moving it

void ScrollArea::MoveBy(Vector2 way) {
    if (!_isHorizontal) way.X = 0;
    if (!_isVertical) way.Y = 0;
    _content->SetAnchoredPosition(_content->AnchoredPosition() + way);
}

void ScrollArea::SetPosition(Vector2 position) {
    if (!_content) return;
    _speed = {};
    Rect range = Range();
    // Position solved for the corner: a Y of 1 leads to the lowest corner, which shows the top.
    MoveBy(range.Max - range.Size() * position - Corner());
}

void ScrollArea::Show(const UiRect& piece) {
    if (!_content) return;
    _speed = {};
    Rect window = Place().Area(), area = piece.AreaIn(Object());
    auto way = [](float low, float high, float pieceLow, float pieceHigh) {
        // The low side goes first, so a piece larger than the window shows that end.
        return pieceLow < low ? low - pieceLow : std::min(high - pieceHigh, 0.0f);
    };
    // Y is mirrored to make the top the low side. A piece from 520 to 560 in a window up to 500
    // gives 60, turned into -60: the content goes down.
    MoveBy({way(window.Min.X, window.Max.X, area.Min.X, area.Max.X),
            -way(-window.Max.Y, -window.Min.Y, -area.Max.Y, -area.Min.Y)});
}

void ScrollArea::OnDrag(const Finger& finger) {
    if (!_isDragged || !_content) return;
    Vector2 way = Canvas::ToScreen(Object()).Inverse().Direction(finger.Movement);
    // What is pulled too far follows only half as fast.
    Rect range = Range();
    Vector2 next = Corner() + way;
    if (next.X < range.Min.X || next.X > range.Max.X) way.X /= 2;
    if (next.Y < range.Min.Y || next.Y > range.Max.Y) way.Y /= 2;
    MoveBy(way);
    _dragged += way;
}

void ScrollArea::OnLateFrame() {
    float seconds = FrameClock::Step();
    if (!_content || seconds <= 0) return;
    // Half old, half new: a finger that rests before it lets go takes the speed from 400 to 200,
    // then 100, so the content does not fly off.
    if (_isDragged)
        _speed = Lerp(_speed, _dragged / seconds, 0.5f);
    else
        ComeToRest(seconds);
    _dragged = {};
    Vector2 position = Position();
    // Compared with the last reported place, so several moves in a frame raise one event, and a
    // content that has grown raises it too.
    if (position == _lastPosition) return;
    _lastPosition = position;
    Changed(position);
}

void ScrollArea::ComeToRest(float seconds) {
    constexpr float SpeedLeft = 0.05f; // the share of it that is left after a second
    constexpr float SlowestSpeed = 5;
    constexpr float PullBack = 12; // how fast what was pulled too far comes back
    Rect range = Range();
    Vector2 corner = Corner();
    Vector2 inside{std::clamp(corner.X, range.Min.X, range.Max.X), std::clamp(corner.Y, range.Min.Y, range.Max.Y)};
    if (corner != inside) {
        _speed = {};
        Vector2 way = inside - corner;
        // At 60 frames a second a fifth of the way is made up per frame. The cap at 1 keeps a long
        // frame from overshooting, and the last half point goes in one step.
        MoveBy(Length(way) < 0.5f ? way : way * std::min(PullBack * seconds, 1.0f));
    } else if (Length(_speed) > SlowestSpeed) {
        MoveBy(_speed * seconds);
        // The power makes the slowing independent of the frame rate: half a second leaves about
        // 0.22 of the speed.
        _speed = _speed * std::pow(SpeedLeft, seconds);
    }
}

// ---- The bar

void ScrollBar::OnLateFrame() {
    if (!_area || !_thumb) return;
    // A share of 0.25 at position 1 puts the thumb from 0.75 to 1. The clamp keeps it inside the
    // bar while the content is pulled too far.
    float share = _area->SeenShare().Y, low = (1 - share) * std::clamp(_area->Position().Y, 0.0f, 1.0f);
    bool isNeeded = share < 1;
    if (auto* bar = Object().Find<Image>()) bar->SetShown(isNeeded);
    _thumb->Object().SetActive(isNeeded);
    UiAnchor anchor{{0, low}, {1, low + share}};
    if (_thumb->Anchor() != anchor) _thumb->SetAnchor(anchor);
}

void ScrollBar::OnDrag(const Finger& finger) {
    if (!CanBeUsed() || !_area || _area->SeenShare().Y == 1) return;
    float way = Canvas::ToScreen(Object()).Inverse().Direction(finger.Movement).Y;
    // The way that the thumb has free: in a bar 400 high with a share of 0.25 it is 300, so 30
    // points move the position by 0.1. The share of 1, which would make it zero, has returned
    // above.
    float length = Place().Size().Y * (1 - _area->SeenShare().Y);
    _area->SetVerticalPosition(std::clamp(_area->Position().Y + way / length, 0.0f, 1.0f));
}
