// A cloud over a part of the town that must still be downloaded. It sways around its place until it fades away.
#pragma once
#include "engine/base/geometry.h"
#include "engine/motion/tween.h"
#include "engine/scene/component.h"

class CloudView final : public Component {
public:
    void FadeOut();

    void OnStart() override;
    void Describe(auto& field) {
        field("FadeTime", _fadeTime);
        field("MoveAmplitude", _moveAmplitude);
        field("MoveSpeed", _moveSpeed);
        field("MoveEase", _moveEase);
    }

private:
    void Sway();

    float _fadeTime = 1;         // seconds
    float _moveAmplitude = 0.4f; // units
    float _moveSpeed = 1;        // units in a second; at 0 it stands still
    Ease _moveEase = Ease::InOutSine;

    Vector2 _basePosition;
    Tween _movement;
};
