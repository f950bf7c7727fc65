#include "game/kitchen/dishes/views/upgrade_animations.h"

#include "engine/device/assets.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/frame/sound/sound_provider.h"

#include <algorithm>

DESCRIBED(UpgradeAnimationConfig)
COMPONENT(CustomTransformScaleUpgradeProvider)
COMPONENT(ScaleBlastUpgradeAnimation)
COMPONENT(SimpleBlastUpgradeAnimation)
COMPONENT(ChampagneBottleUpgradeAnimation)
COMPONENT(EmptyUpgradeAnimation)

static const AssetKind<UpgradeAnimationConfig> upgradeAnimation("config/upgrade-animation");

SceneObject* CustomTransformScaleUpgradeProvider::GetGradeTransform(int grade) const {
    bool hasGrade = grade >= 1 && grade <= static_cast<int>(_scaleTransforms.size());
    return hasGrade ? _scaleTransforms[static_cast<size_t>(grade) - 1].Get() : nullptr;
}

// ---- What all animations have in common

BaseUpgradeAnimationAdapter::AnimationTransform BaseUpgradeAnimationAdapter::Remember(SceneObject* object) {
    return {object, object ? object->Parent() : nullptr};
}

bool BaseUpgradeAnimationAdapter::PreparePrevGrade(const ITransformScaleUpgradeProvider& provider, int newGrade,
                                                   int prevGrade) {
    _activeParent = &provider.GetParentActiveTransform();
    _oldGradeView = Remember(provider.GetGradeTransform(prevGrade));
    _newGradeView = Remember(provider.GetGradeTransform(newGrade));
    _isPrepared = true;
    bool areThere = _newGradeView.AnimatedTransform && _oldGradeView.AnimatedTransform;
    if (areThere) DoCustomPrepare(*_newGradeView.AnimatedTransform, *_oldGradeView.AnimatedTransform);
    return areThere || !NeedsOldGrade();
}

void BaseUpgradeAnimationAdapter::MoveGrades(bool areAnimated) {
    for (const AnimationTransform* grade : {&_newGradeView, &_oldGradeView})
        if (grade->AnimatedTransform)
            grade->AnimatedTransform->SetParent(areAnimated ? _activeParent.Get() : grade->OldParent.Get());
}

void BaseUpgradeAnimationAdapter::PlayUpgradeAnimation(const UpgradeAnimationConfig& config,
                                                       ISoundProvider& soundProvider) {
    if (!_isPrepared) return;
    _sequence.Complete();
    MoveGrades(true);
    _sequence = Sequence(this);
    if (config.DurationModel.Delay > 0) _sequence.Delay(config.DurationModel.Delay);
    BuildUpgradeAnimationSequence(config, _sequence, _newGradeView.AnimatedTransform.Get(),
                                  _oldGradeView.AnimatedTransform.Get(), soundProvider);
    _sequence.Then([this] { MoveGrades(false); });
}

void BaseUpgradeAnimationAdapter::Blast(ISoundProvider& soundProvider) {
    if (_blastParticle) _blastParticle->Restart();
    if (_sparklesParticle) _sparklesParticle->Restart();
    soundProvider.PlaySound(SoundGroup::KitUpgrade);
}

// ---- The blasts

void BlastUpgradeAnimation::DoCustomPrepare(SceneObject& newGrade, SceneObject& oldGrade) {
    _newGradeScale = newGrade.LocalScale();
    newGrade.SetLocalScale(0);
    oldGrade.SetActive(true);
    newGrade.SetActive(false);
}

void BlastUpgradeAnimation::ChangeLook(Tween sequence, SceneObject* newGrade, SceneObject* oldGrade, float oldScale,
                                       float seconds, float firstScale, ISoundProvider& soundProvider) {
    if (newGrade) newGrade->SetLocalScale(0);
    if (!oldGrade) return;
    // For an appliance that the player has not seen before both are one object, which has no size yet.
    Vector2 normalScale = oldGrade->LocalScale();
    oldGrade->SetActive(true);
    sequence.Append(ScaleTo(oldGrade, normalScale * oldScale, seconds).Easing(Ease::Linear))
        .Append([this, newObject = Ref<SceneObject>(newGrade), oldObject = Ref<SceneObject>(oldGrade), normalScale,
                 firstScale, &soundProvider] {
            if (oldObject) {
                oldObject->SetActive(false);
                oldObject->SetLocalScale(normalScale);
            }
            HideOldDishwareEvent();
            Blast(soundProvider);
            if (!newObject) return;
            newObject->SetLocalScale(_newGradeScale * firstScale);
            newObject->SetActive(true);
        });
}

void ScaleBlastUpgradeAnimation::BuildUpgradeAnimationSequence(const UpgradeAnimationConfig& config, Tween sequence,
                                                               SceneObject* newGrade, SceneObject* oldGrade,
                                                               ISoundProvider& soundProvider) {
    const ScaleBlastUpgradeAnimationConfig& shares = config.ScaleBlastConfig;
    float duration = config.DurationModel.Duration;
    ChangeLook(sequence, newGrade, oldGrade, shares.OldGradeMinScale, duration * shares.HideOldGradeDuration,
               shares.OldGradeMinScale, soundProvider);
    sequence.Append(ScaleTo(newGrade, _newGradeScale * shares.IncreaseScale, duration * shares.ScaleNewGradeDuration))
        .Append(ScaleTo(newGrade, _newGradeScale, duration * shares.SetNormalScaleDuration));
}

void SimpleBlastUpgradeAnimation::BuildUpgradeAnimationSequence(const UpgradeAnimationConfig& config, Tween sequence,
                                                                SceneObject* newGrade, SceneObject* oldGrade,
                                                                ISoundProvider& soundProvider) {
    const ScaleBlastUpgradeAnimationConfig& shares = config.ScaleBlastConfig;
    float duration = config.DurationModel.Duration;
    ChangeLook(sequence, newGrade, oldGrade, _increaseScaleCoefficient, duration * shares.HideOldGradeDuration,
               _increaseScaleCoefficient, soundProvider);
    sequence.Append(ScaleTo(newGrade, _newGradeScale, duration * shares.SetNormalScaleDuration).Easing(Ease::OutBack));
}

// ---- The others

void ChampagneBottleUpgradeAnimation::DoCustomPrepare(SceneObject&, SceneObject&) {
    if (!_targetTransform) _targetTransform = Object().Parent() ? Object().Parent() : &Object();
    if (_bottleObject) _bottleObject->SetActive(true);
}

void ChampagneBottleUpgradeAnimation::BuildUpgradeAnimationSequence(const UpgradeAnimationConfig& config,
                                                                    Tween sequence, SceneObject*, SceneObject*,
                                                                    ISoundProvider& soundProvider) {
    const ScaleBlastUpgradeAnimationConfig& shares = config.ScaleBlastConfig;
    float duration = config.DurationModel.Duration;
    SceneObject& target = _targetTransform ? *_targetTransform : Object();
    Vector2 scale = target.LocalScale();
    sequence.Append(ScaleTo(target, scale * shares.OldGradeMinScale, duration * shares.HideOldGradeDuration))
        .Append([this, &soundProvider] {
            HideOldDishwareEvent();
            Blast(soundProvider);
        })
        .Append(ScaleTo(target, scale * shares.IncreaseScale, duration * shares.ScaleNewGradeDuration))
        .Append(ScaleTo(target, scale, duration * shares.SetNormalScaleDuration));
}

void EmptyUpgradeAnimation::BuildUpgradeAnimationSequence(const UpgradeAnimationConfig& config, Tween sequence,
                                                          SceneObject*, SceneObject*, ISoundProvider&) {
    float duration = config.DurationModel.Duration;
    float hide = duration * config.ScaleBlastConfig.HideOldGradeDuration;
    sequence.Wait(hide).Append([this] { HideOldDishwareEvent(); }).Wait(duration - hide);
}

// ---- For a view

bool UpgradeAnimationDecorator::PreparePrevGrade(const ITransformScaleUpgradeProvider& provider, int newGrade,
                                                 int prevGrade) const {
    if (!Animation) return false;
    Animation->Object().SetActive(true);
    bool isMeant = AvailableGrades.empty() || std::count(AvailableGrades.begin(), AvailableGrades.end(), newGrade) > 0;
    return isMeant && Animation->PreparePrevGrade(provider, newGrade, prevGrade);
}

void UpgradeAnimationDecorator::PlayUpgradeAnimation(const UpgradeAnimationConfig& config,
                                                     ISoundProvider& soundProvider) const {
    if (Animation) Animation->PlayUpgradeAnimation(config, soundProvider);
}
