// An appliance that can be touched: it springs and sounds.
#pragma once
#include "engine/scene/component.h"

#include "engine/base/geometry.h"

#include <string>

struct Finger;

class TouchSpring : public Component {
public:
    void Spring();

    void OnCreated() override;
    void Describe(auto& field) { field("Sound", _sound); }

private:
    void OnTouchDown(Finger& finger);

    std::string _sound;
    Vector2 _restScale;
};
