#include "game/frame/views/scale_animators.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

COMPONENT(ScaleUpAnimator)
COMPONENT(ScaleDownAnimator)

Tween ScaleUpAnimator::RunWithBounce(const std::vector<Ref<SceneObject>>& targets, float delayBetweenTargets) {
    Tween sequence = Sequence(this);
    float start = 0;
    for (const auto& target : targets) {
        if (target) sequence.Insert(start, Pop(*target));
        start += delayBetweenTargets;
    }
    return sequence;
}

Tween ScaleUpAnimator::Pop(SceneObject& target) {
    target.SetLocalScale(0);
    return Sequence(this)
        .Wait(_startDelay)
        .Append(ScaleTo(target, _finalVector, _scaleDur).Easing(_scaleEase))
        .Append(PunchScale(target, _punch, _bounceDuration, _vibrato).Easing(_punchEase))
        .Append(PunchScale(target, _punch * _secondPunchRate, _bounceDuration, _vibrato).Easing(_punchEase));
}

void ScaleDownAnimator::Run(const std::vector<Ref<SceneObject>>& targets, float delayBetweenTargets) {
    _seq.Kill();
    _seq = Sequence(this);
    float start = 0;
    for (const auto& target : targets) {
        if (target) {
            target->SetLocalScale(_startVector);
            _seq.Insert(
                start, Sequence(this).Wait(_startDelay).Append(ScaleTo(target, _finalVector, _duration).Easing(_ease)));
        }
        start += delayBetweenTargets;
    }
}
