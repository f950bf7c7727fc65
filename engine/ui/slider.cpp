#include "engine/ui/slider.h"

#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/ui/canvas.h"

COMPONENT(Slider)

void Slider::OnCreated() {
    Control::OnCreated();
    SetValueSilently(_value);
}

void Slider::SetValueSilently(float value) {
    _value = std::isnan(value) ? 0 : std::clamp(value, 0.0f, 1.0f);
    if (_fill) _fill->SetFill(_value);
    if (_knob) {
        _knob->SetAnchor(UiAnchor::At({_value, 0.5f}));
        _knob->SetAnchoredPosition({});
    }
}

void Slider::SetValue(float value) {
    float before = _value;
    SetValueSilently(value);
    if (_value != before) Changed(_value);
}

// The share of the rectangle's width at which the finger is.
float Slider::PlaceOf(const Finger& finger) const {
    Rect area = Place().Area();
    Vector2 point = Canvas::ToScreen(Object()).Inverse() * finger.Position;
    return area.Width() > 0 ? (point.X - area.Min.X) / area.Width() : 0;
}

// A knob stays under the finger as it was taken; anywhere else it jumps there.
void Slider::OnTouchDown(const Finger& finger) {
    if (!CanBeUsed()) return;
    bool isOnKnob = _knob && (Canvas::ToScreen(_knob->Object()).Around(_knob->Area())).Contains(finger.Position);
    _grip = isOnKnob ? _value - PlaceOf(finger) : 0;
    SetValue(PlaceOf(finger) + _grip);
}

void Slider::OnDrag(const Finger& finger) {
    if (CanBeUsed()) SetValue(PlaceOf(finger) + _grip);
}
