// Lets something sway, breathe or rock for as long as it is seen: a cloud, a button that wants to be tapped.
//
//     "IdleMotion": { "Move": [40, 0], "Seconds": 9 }          // to and fro; one way takes so long
#pragma once
#include "engine/base/geometry.h"
#include "engine/motion/tween.h"
#include "engine/scene/component.h"

class IdleMotion final : public Component {
public:
    void OnStart() override;
    void Describe(auto& field) {
        field("Move", _move);
        field("Scale", _scale);
        field("Turn", _turn);
        field("Seconds", _seconds);
        field("Delay", _delay);
    }

private:
    Vector2 _move;
    float _scale = 1; // against its own
    float _turn = 0;  // degrees
    float _seconds = 1;
    float _delay = 0;
};
