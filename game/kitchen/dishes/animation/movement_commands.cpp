#include "game/kitchen/dishes/animation/movement_commands.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

COMPONENT(SpringAnimationCommand)
COMPONENT(ShakeAnimationCommand)

void SpringAnimationCommand::Act() {
    if (!_scaleAtRest) _scaleAtRest = _target->LocalScale();
    _springing.Kill();
    Vector2 rest = *_scaleAtRest;
    _springing = Sequence(this)
                     .Append(ScaleTo(_target, rest * (Vector2(1, 1) + _delta), _seconds / 3))
                     .Append(ScaleTo(_target, rest * (Vector2(1, 1) - _delta), _seconds / 3))
                     .Append(ScaleTo(_target, rest, _seconds / 3));
}

void ShakeAnimationCommand::PlayAnimation(const CustomAnimationParameters& parameters, IDishwareViewAdapter*,
                                          std::function<void()> onFinishAnimation) {
    StopAnimation();
    _shaking = Sequence(this)
                   .Append(TurnTo(_target, _degrees, _period / 4))
                   .Append(TurnTo(_target, -_degrees, _period / 2))
                   .Append(TurnTo(_target, 0, _period / 4))
                   .Loop();
    if (parameters.Duration < 0) return;
    _ending = Sequence(this).Wait(parameters.Duration).Then([this, onFinish = std::move(onFinishAnimation)] {
        StopAnimation();
        if (onFinish) onFinish();
    });
}

void ShakeAnimationCommand::StopAnimation() {
    _shaking.Kill();
    _ending.Kill();
    _target->SetLocalRotation(0);
}

void ShakeAnimationCommand::Pause() {
    _shaking.Pause();
    _ending.Pause();
}

void ShakeAnimationCommand::Resume() {
    _shaking.Play();
    _ending.Play();
}
