// The bar of a timed event: how much of its stage is reached, also as a number.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"

class GameEventProgressBar final : public Component {
public:
    /// Counts from the old number to the current one. With a bar that takes no time for it, it is there at once.
    Tween SetValue(int old, int current, int target);
    void UpdateProgressBar(int current, int target);
    float Duration() const { return _fillDuration; }
    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Bar", _slider);
        field("Count", _text);
        field("Duration", _fillDuration);
    }

private:
    Ref<Slider> _slider; // the first one here or below, unless another one is named; and so the text
    Ref<Label> _text;
    float _fillDuration = 0; // seconds
    Tween _filling;
};
