// Lights that run along a row, one after the other, for as long as they are seen: the rail of the first restaurant's
// counter leads the eye from the dough to the plates.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/object_reference.h"

class PancakePointerAnimation final : public Component {
public:
    void OnFieldsRead() override { Object().FillWhenEmpty(_lights); }
    void OnEnabled() override;
    void OnDisabled() override { _sequence.Kill(); }
    void Describe(auto& field) {
        field("Lights", _lights);
        field("Instant", _instantFlashing);
        field("FadeDuration", _fadeDuration);
        field("StartDelay", _startDelay);
        field("DelayBetweenLights", _delayBetweenLight);
    }

private:
    std::vector<Ref<Drawn>> _lights; // all below it, unless some are named
    bool _instantFlashing = false;   // each goes out before the next one begins
    float _fadeDuration = 0.3f, _startDelay = 0.5f, _delayBetweenLight = 0.08f;
    Tween _sequence;
};
