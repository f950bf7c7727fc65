// An appliance, a dish, a trash can: it springs and sounds when it is touched. What has a skeleton plays an animation.
#pragma once
#include "engine/base/geometry.h"
#include "engine/scene/component.h"
#include "game/showcase/kitchen_touch.h"

#include <string>

class SpringyThing : public Component, public Touchable {
public:
    void OnCreated() override;
    void OnTouched() override;
    void Describe(auto& field) {
        field("Sound", _sound);
        field("Animation", _animation);
    }

private:
    std::string _sound, _animation;
    Vector2 _restScale;
};
