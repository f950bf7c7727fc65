// Snow on something, while the Freezing booster acts.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/object_reference.h"

class SnowAnimation final : public Component {
public:
    void SetSnow(bool isShown);
    void OnFieldsRead() override { Object().FillWhenEmpty(_snow); }
    void Describe(auto& field) {
        field("Snow", _snow);
        field("Time", _animationTime);
    }

private:
    std::vector<Ref<Drawn>> _snow; // all that is drawn below it, unless others are named
    float _animationTime = 1;
    Tween _fading;
};
