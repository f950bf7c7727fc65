// Small movements of whole pictures, for the animations of appliances: what lands springs, what mixes shakes.
#pragma once
#include "engine/motion/tween.h"
#include "game/kitchen/dishes/animation/animation_commands.h"

/// Once, and the next step does not wait for it.
class SpringAnimationCommand final : public InstantAnimationCommand {
public:
    void StopAnimation() override {}
    void Describe(auto& field) {
        InstantAnimationCommand::Describe(field);
        field("Target", _target, Required);
        field("Delta", _delta);
        field("Seconds", _seconds);
    }

protected:
    void Act() override;

private:
    Ref<SceneObject> _target;
    Vector2 _delta{0.1f, -0.1f}; // by so much it becomes larger, and then smaller
    float _seconds = 0.3f;
    std::optional<Vector2> _scaleAtRest;
    Tween _springing;
};

/// From side to side, as long as it is told to.
class ShakeAnimationCommand final : public CustomAnimationCommand {
public:
    void PlayAnimation(const CustomAnimationParameters& parameters, IDishwareViewAdapter* dishwareViewAdapter,
                       std::function<void()> onFinishAnimation) override;
    void StopAnimation() override;
    void Pause() override;
    void Resume() override;
    void Describe(auto& field) {
        CustomAnimationCommand::Describe(field);
        field("Target", _target, Required);
        field("Degrees", _degrees);
        field("Period", _period);
    }

private:
    Ref<SceneObject> _target;
    float _degrees = 2;
    float _period = 0.12f; // seconds there and back
    Tween _shaking, _ending;
};
