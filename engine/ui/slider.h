// A value from 0 to 1 that the player can drag, or a bar that only shows it.
//
//     { "Name": "Volume", "Image": { "Picture": "ui/frames/bar-back" },
//       "Slider": { "Fill": "Fill", "Knob": "Knob", "Value": 0.8 }, "Children": [ ... ] }
#pragma once
#include "engine/base/events.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/control.h"
#include "engine/ui/image.h"

class Slider : public Control, public DragReceiver {
public:
    float Value() const { return _value; }
    /// Stays between 0 and 1. Raises Changed when the value differs.
    void SetValue(float value);
    void SetValueSilently(float value);
    Event<float> Changed;

    void OnTouchDown(const Finger& finger) override;
    void OnDrag(const Finger& finger) override;
    void OnCreated() override;

    void Describe(auto& field) {
        Control::Describe(field);
        field("Value", _value);
        field("Fill", _fill);
        field("Knob", _knob);
    }

private:
    float PlaceOf(const Finger& finger) const;

    float _value = 0;
    Ref<Image> _fill;  // becomes as long as the value says
    Ref<UiRect> _knob; // moves along the rectangle
    float _grip = 0;   // from the finger to the middle of the knob that it holds
};
