#include "game/kitchen/dishes/animation/double_cooking_effect.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

COMPONENT(DoubleCookingEffectAnimation)

void DoubleCookingEffectAnimation::OnEnabled() {
    if (!IsOnPause()) Run();
}

void DoubleCookingEffectAnimation::Run() {
    constexpr float FullTurn = 360;
    _turning = Sequence(this).Append(TurnBy(*this, FullTurn, _timeOneCircle)).Wait(_delta).Loop();
}

void DoubleCookingEffectAnimation::Resume() {
    if (_turning.IsAlive())
        _turning.Play();
    else if (IsActive())
        Run();
}

void DoubleCookingEffectAnimation::OnDisabled() {
    _turning.Kill();
    Object().SetLocalRotation(0);
}
