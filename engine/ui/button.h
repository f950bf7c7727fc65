// A button: its rectangle takes touches, and a tap on it raises Clicked.
//
//     { "Name": "Play", "Image": { "Picture": "ui/frames/button-green" }, "Button": { "Sound": "CommonBtn" } }
//
//     _play->Clicked.Subscribe(this, &PauseWindow::OnPlay);
//     _play->Clicked();          // pressed from code: runs all listeners in any case
//
// While a finger holds it, it yields a little and its face shows the picture of the same name with "-pressed" behind
// it; while it is not interactable, the one with ".grey". The fields Pressed and Disabled name others, and "Yield": 0
// keeps it still. Its face is the first Image on its object or below, unless the field Face names another.
#pragma once
#include "engine/base/events.h"
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/control.h"
#include "engine/ui/image.h"

class Button : public Control {
public:
    Event<> Clicked;

    void SetInteractable(bool isInteractable) override;
    /// A group of sounds/bindings.json, or none.
    void SetSound(std::string group) { _sound = std::move(group); }
    /// Whether a finger holds it right now.
    bool IsPressed() const { return _isPressed; }
    /// The finger that holds it has got something else: when it lifts, that is no click.
    void ForgetFinger();

    /// Where it can be touched: that does not shrink when it yields, so a finger at its rim still clicks.
    Rect LocalBounds() const override;
    void OnTouchEnter(const Finger&) override;
    void OnTouchDown(const Finger&) override;
    void OnTouchUp(const Finger&) override;
    void OnTouchExit(const Finger&) override;
    void OnClick(const Finger&) override;

    void OnEnabled() override;
    void OnDisabled() override;

    void Describe(auto& field) {
        Control::Describe(field);
        field("Sound", _sound);
        field("Face", _face);
        field("Pressed", _pressedPicture);
        field("Disabled", _disabledPicture);
        field("Yield", _yield);
    }

protected:
    /// For buttons that move in their own way.
    void DoNotYield() { _yield = 0; }

private:
    void SetPressed(bool isPressed);
    void ShowState();

    std::string _sound;
    Ref<Image> _face;
    PictureRef _pressedPicture, _disabledPicture;
    float _yield = 0.06f; // the part by which it shrinks under a finger

    bool _isHeld = false;      // a finger went down on it and is still down
    bool _isPressed = false;   // ... and is over it now
    bool _isForgotten = false; // ... and does not click any more
    Tween _release;
};
