#include "engine/ui/slider.h"

#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/ui/canvas.h"

COMPONENT(Slider)

void Slider::OnFieldsRead() {
    Control::OnFieldsRead();
    _value = std::clamp(_value, 0.0f, 1.0f);
    ShowValue();
}

void Slider::OnCreated() {
    Control::OnCreated();
    ShowValue();
}

void Slider::SetValueSilently(float value) {
    _value = std::isnan(value) ? 0 : std::clamp(value, 0.0f, 1.0f);
    ShowValue();
}

void Slider::SetValue(float value) {
    float before = _value;
    SetValueSilently(value);
    if (_value != before) Changed(_value);
}

void Slider::ShowValue() {
    if (_fill) _fill->SetFill(_value);
    if (_knob) {
        _knob->SetAnchor(UiAnchor::At({_value, 0.5f}));
        _knob->SetAnchoredPosition({});
    }
}

void Slider::Follow(const Finger& finger) {
    if (!CanBeUsed()) return;
    Rect area = Place().Area();
    if (area.Width() <= 0) return;
    Vector2 point = Canvas::ToScreen(Object()).Inverse() * finger.Position;
    SetValue((point.X - area.Min.X) / area.Width());
}
