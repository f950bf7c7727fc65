// The snow on the bar of the level's goal while time stands still.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"

class GoalProgressSnowAnimation final : public Component {
public:
    void SetSnow(bool isSnowing);
    void Describe(auto& field) {
        field("Snow", _snow, Required);
        field("Time", _animationTime);
    }

private:
    Ref<Image> _snow;
    float _animationTime = 1;
    Tween _animation;
};
