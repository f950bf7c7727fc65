// A window onto something larger, which a finger moves. The content keeps moving when it is let go, and comes back
// softly when it was pulled too far.
//
//     { "Name": "List", "UiRect": { "Size": [600, 500] }, "RectClip": {}, "ScrollArea": { "Content": "Rows" },
//       "Children": [ { "Name": "Rows", "UiRect": { "Anchor": "StretchTop", "Pivot": "Top" }, "ColumnLayout": {} } ] }
//
// The content lies right below the window's object, neither turned nor mirrored.
#pragma once
#include "engine/base/events.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/control.h"

class ScrollArea : public Control, public DragReceiver {
public:
    /// Where the window is: 1 is the top, and the left end 0. It follows when the content grows or shrinks.
    Vector2 Position() const;
    void SetPosition(Vector2 position);
    void SetHorizontalPosition(float x) { SetPosition({x, Position().Y}); }
    void SetVerticalPosition(float y) { SetPosition({Position().X, y}); }
    /// Once a frame at most, whatever has moved it.
    Event<Vector2> Changed;

    UiRect* Content() const { return _content.Get(); }
    /// The part of the content that can be seen at once, in each direction.
    Vector2 SeenShare() const;
    /// Moves just so far that the rectangle of a piece of the content can be seen whole.
    void Show(const UiRect& piece);

    void OnTouchDown(const Finger&) override { _speed = {}; }
    void OnDragBegin(const Finger&) override { _isDragged = CanBeUsed(); }
    void OnDrag(const Finger& finger) override;
    void OnDragEnd(const Finger&) override { _isDragged = false; }
    void OnLateFrame() override;

    void Describe(auto& field) {
        Control::Describe(field);
        field("Content", _content, Required);
        field("Horizontal", _isHorizontal);
        field("Vertical", _isVertical);
    }

private:
    Vector2 ContentSize() const;
    Vector2 Corner() const;
    Rect Range() const;
    void MoveBy(Vector2 way);
    void ComeToRest(float seconds);

    Ref<UiRect> _content;
    bool _isHorizontal = false;
    bool _isVertical = true;

    bool _isDragged = false;
    Vector2 _dragged; // in this frame
    Vector2 _speed;   // pixels in a second
    Vector2 _lastPosition{0, 1};
};

/// Stands beside a scroll area that moves up and down: shows where it is, and can be dragged. It is not seen while
/// there is nothing to scroll.
///
///     { "Name": "Bar", "Image": { "Picture": "ui/frames/scroll-bar" }, "ScrollBar": { "Area": "List", "Thumb": "Thumb"
///     },
///       "Children": [ { "Name": "Thumb", "UiRect": { "Anchor": "Stretch" }, "Image": { ... } } ] }
class ScrollBar : public Control, public DragReceiver {
public:
    void OnDrag(const Finger& finger) override;
    void OnLateFrame() override;

    void Describe(auto& field) {
        Control::Describe(field);
        field("Area", _area, Required);
        field("Thumb", _thumb, Required);
    }

private:
    Ref<ScrollArea> _area;
    Ref<UiRect> _thumb;
};
