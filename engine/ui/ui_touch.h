// Fingers on the user interface.
//
// The topmost piece that takes hits gets a touch; whatever lies below does not, nor does the world. The nearest object
// that wants to hear of touches, from that piece upwards, is then told: all components on it that are a TouchReceiver.
// Each finger counts for itself.
//
//     class Lid : public Component, public TouchReceiver {
//         void OnClick(const Finger&) override { Open(); }
//     };
#pragma once
#include "engine/base/geometry.h"

struct Finger;
class Drawn;
class PointerReceiver;

class TouchReceiver {
public:
    /// A finger comes onto the object, whether it has just gone down or slides in.
    virtual void OnTouchEnter(const Finger&) {}
    virtual void OnTouchDown(const Finger&) {}
    /// Once for each OnTouchDown, wherever the finger is then.
    virtual void OnTouchUp(const Finger&) {}
    /// After OnTouchUp, when the finger has gone down and up on this object. Not when the object was gone meanwhile,
    /// the input was switched off, or a drag began. Nor for the second of two quick taps at one place, when the first
    /// one hit something else: whoever taps a card twice does not buy in the window that it opens.
    virtual void OnClick(const Finger&) {}
    virtual void OnTouchExit(const Finger&) {}

protected:
    ~TouchReceiver() = default;
};

/// Hears of fingers that go down on its object, or on anything below it, and then move: a scroll area, a slider. A
/// button that lies on it loses its click then.
class DragReceiver {
public:
    virtual void OnDragBegin(const Finger&) {}
    virtual void OnDrag(const Finger&) {}
    virtual void OnDragEnd(const Finger&) {}

protected:
    ~DragReceiver() = default;
};

class UiTouch {
public:
    /// Whether a piece of the user interface takes touches at this point of the screen. Always, while it is switched
    /// off.
    static bool IsOver(Vector2 screenPoint);
    /// The piece that would get a touch there, or null.
    static Drawn* PieceAt(Vector2 screenPoint);

    /// Switched off, no piece hears of touches, and those that are held are let go without a click.
    static bool IsEnabled();
    static void SetEnabled(bool isEnabled);

    /// The application's part: what Touch hands the fingers to.
    static PointerReceiver& Receiver();
};
