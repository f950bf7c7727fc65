// A window onto something larger, which a finger moves. The content keeps moving when it is let go, and comes back
// softly when it was pulled too far.
//
//     { "Name": "List", "UiRect": { "Size": [600, 500] }, "RectClip": {}, "ScrollArea": { "Content": "Rows" },
//       "Children": [ { "Name": "Rows", "UiRect": { "Anchor": "StretchTop", "Pivot": "Top" }, "ColumnLayout": {} } ] }
#pragma once
#include "engine/base/events.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/control.h"

class ScrollArea : public Control, public DragReceiver {
public:
    /// Where the window is: 1 is the top, and the left end 0. Follows when the content grows or shrinks.
    Vector2 Position() const;
    void SetPosition(Vector2 position);
    void SetHorizontalPosition(float x) { SetPosition({x, Position().Y}); }
    void SetVerticalPosition(float y) { SetPosition({Position().X, y}); }
    Event<Vector2> Changed;

    UiRect* Content() const { return _content.Get(); }
    /// Moves just so far that the rectangle of a piece of the content can be seen whole.
    void Show(const UiRect& piece);
    void StopMoving() { _speed = {}; }

    void OnDragBegin(const Finger& finger) override;
    void OnDrag(const Finger& finger) override;
    void OnDragEnd(const Finger& finger) override;
    void OnTouchDown(const Finger&) override { StopMoving(); }
    void OnLateFrame() override;

    void Describe(auto& field) {
        Control::Describe(field);
        field("Content", _content, Required);
        field("Horizontal", _isHorizontal);
        field("Vertical", _isVertical);
    }

private:
    /// Of the content's lower left corner: where it may lie so that nothing is pulled too far.
    Rect Range() const;
    Vector2 Corner() const;
    void MoveTo(Vector2 corner);

    Ref<UiRect> _content;
    bool _isHorizontal = false;
    bool _isVertical = true;

    bool _isDragged = false;
    Vector2 _speed; // pixels in a second
    Vector2 _lastPosition{0, 1};
};
