// Pictures that never stand still: they wander around their place, or flow.
#pragma once
#include "engine/base/geometry.h"
#include "engine/base/records.h"
#include "engine/motion/tween.h"
#include "engine/scene/component.h"

/// Wanders around its place for ever.
class RectTransformLoopRandomMovement final : public Component {
public:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void Describe(auto& field) {
        field("Amplitude", _moveAmplitude);
        field("Speed", _moveSpeed);
        field("Ease", _moveEase);
    }

private:
    void Move();

    float _moveAmplitude = 20;
    float _moveSpeed = 1; // pixels in a second
    Ease _moveEase = Ease::InOutSine;
    Vector2 _originPosition;
    Tween _movement;
};

/// Lets a rolling picture flow.
class RawImageScroll final : public Component {
public:
    void OnFrame() override;
    void Describe(auto& field) { field("Speed", _speed, Required); }

private:
    Vector2 _speed; // pictures in a second
};
