// Shows that an appliance has become better: its old look gives way to the new one in a blast of light.
//
// The view prepares it with both grades before the level begins, and shows the old one. When the animation is played
// and the old look has gone, HideOldDishwareEvent tells the view to change.
#pragma once
#include "engine/base/events.h"
#include "engine/base/fields.h"
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/particles.h"

class ISoundProvider;

/// Shares of the whole time, and scales.
struct ScaleBlastUpgradeAnimationConfig {
    float IncreaseScale = 1.2f;
    float OldGradeMinScale = 0.2f;
    float HideOldGradeDuration = 0.5f;
    float ScaleNewGradeDuration = 0.4f;
    float SetNormalScaleDuration = 0.1f;

    void Describe(auto& field) {
        field("IncreaseScale", IncreaseScale);
        field("OldGradeMinScale", OldGradeMinScale);
        field("Hide", HideOldGradeDuration);
        field("Scale", ScaleNewGradeDuration);
        field("ScaleNormal", SetNormalScaleDuration);
    }
};

/// Seconds.
struct TimeUpgradeAnimationModel {
    float Delay = 1.5f;
    float Duration = 1.2f;

    float Total() const { return Delay + Duration; }
    FIELDS(Delay, Duration)
};

/// The asset "config/upgrade-animation".
struct UpgradeAnimationConfig {
    TimeUpgradeAnimationModel DurationModel;
    ScaleBlastUpgradeAnimationConfig ScaleBlastConfig;

    void Describe(auto& field) {
        field("Duration", DurationModel);
        field("ScaleBlast", ScaleBlastConfig);
    }
};

/// Knows the objects that show the grades.
class ITransformScaleUpgradeProvider {
public:
    virtual ~ITransformScaleUpgradeProvider() = default;
    /// Null when it has none.
    virtual SceneObject* GetGradeTransform(int grade) const = 0;
    /// Below which they hang while the animation runs.
    virtual SceneObject& GetParentActiveTransform() const = 0;
};

class CustomTransformScaleUpgradeProvider final : public Component, public ITransformScaleUpgradeProvider {
public:
    SceneObject* GetGradeTransform(int grade) const override;
    SceneObject& GetParentActiveTransform() const override { return *_parentTransform; }
    void Describe(auto& field) {
        field("Objects", _scaleTransforms);
        field("Parent", _parentTransform, Required);
    }

private:
    std::vector<Ref<SceneObject>> _scaleTransforms; // from grade 1 on
    Ref<SceneObject> _parentTransform;
};

class BaseUpgradeAnimationAdapter : public Component {
public:
    Event<> HideOldDishwareEvent;

    /// False when the event will never come: there is no old look that could give way.
    bool PreparePrevGrade(const ITransformScaleUpgradeProvider& provider, int newGrade, int prevGrade);
    /// Nothing happens unless it was prepared.
    void PlayUpgradeAnimation(const UpgradeAnimationConfig& config, ISoundProvider& soundProvider);

    void Describe(auto& field) {
        field("Blast", _blastParticle);
        field("Sparkles", _sparklesParticle);
    }

protected:
    /// The object of a grade. It knows its way home.
    struct AnimationTransform {
        Ref<SceneObject> AnimatedTransform;
        Ref<SceneObject> OldParent;
    };
    virtual bool NeedsOldGrade() const { return false; }
    virtual void DoCustomPrepare(SceneObject& newGrade, SceneObject& oldGrade) = 0;
    /// Appends its steps. Either grade may have no object.
    virtual void BuildUpgradeAnimationSequence(const UpgradeAnimationConfig& config, Tween sequence,
                                               SceneObject* newGrade, SceneObject* oldGrade,
                                               ISoundProvider& soundProvider) = 0;
    void Blast(ISoundProvider& soundProvider);

private:
    static AnimationTransform Remember(SceneObject* object);
    void MoveGrades(bool areAnimated);

    Ref<Particles> _blastParticle, _sparklesParticle;
    Ref<SceneObject> _activeParent;
    AnimationTransform _newGradeView, _oldGradeView;
    bool _isPrepared = false;
    Tween _sequence;
};

/// Both blasts: the old look gives way, and the new one jumps in.
class BlastUpgradeAnimation : public BaseUpgradeAnimationAdapter {
protected:
    bool NeedsOldGrade() const override { return true; }
    void DoCustomPrepare(SceneObject& newGrade, SceneObject& oldGrade) override;
    /// The old look changes its size before it disappears; then the new one appears at its first size.
    void ChangeLook(Tween sequence, SceneObject* newGrade, SceneObject* oldGrade, float oldScale, float seconds,
                    float firstScale, ISoundProvider& soundProvider);

    Vector2 _newGradeScale{1, 1};
};

/// The old look shrinks, the new one pops up larger than it is.
class ScaleBlastUpgradeAnimation final : public BlastUpgradeAnimation {
protected:
    void BuildUpgradeAnimationSequence(const UpgradeAnimationConfig& config, Tween sequence, SceneObject* newGrade,
                                       SceneObject* oldGrade, ISoundProvider& soundProvider) override;
};

/// The old look swells and bursts, the new one springs in.
class SimpleBlastUpgradeAnimation final : public BlastUpgradeAnimation {
public:
    void Describe(auto& field) {
        BlastUpgradeAnimation::Describe(field);
        field("IncreaseScale", _increaseScaleCoefficient);
    }

protected:
    void BuildUpgradeAnimationSequence(const UpgradeAnimationConfig& config, Tween sequence, SceneObject* newGrade,
                                       SceneObject* oldGrade, ISoundProvider& soundProvider) override;

private:
    float _increaseScaleCoefficient = 1.1f;
};

/// The whole appliance shrinks and swells back.
class ChampagneBottleUpgradeAnimation final : public BaseUpgradeAnimationAdapter {
public:
    void Describe(auto& field) {
        BaseUpgradeAnimationAdapter::Describe(field);
        field("Target", _targetTransform);
        field("Bottle", _bottleObject);
    }

protected:
    void DoCustomPrepare(SceneObject& newGrade, SceneObject& oldGrade) override;
    void BuildUpgradeAnimationSequence(const UpgradeAnimationConfig& config, Tween sequence, SceneObject* newGrade,
                                       SceneObject* oldGrade, ISoundProvider& soundProvider) override;

private:
    Ref<SceneObject> _targetTransform; // the object above, unless another one is named
    Ref<SceneObject> _bottleObject;
};

/// Only the look changes.
class EmptyUpgradeAnimation final : public BaseUpgradeAnimationAdapter {
protected:
    void DoCustomPrepare(SceneObject&, SceneObject&) override {}
    void BuildUpgradeAnimationSequence(const UpgradeAnimationConfig& config, Tween sequence, SceneObject* newGrade,
                                       SceneObject* oldGrade, ISoundProvider& soundProvider) override;
};

/// The animation of a view, for some grades or for all.
struct UpgradeAnimationDecorator {
    Ref<BaseUpgradeAnimationAdapter> Animation;
    std::vector<int> AvailableGrades; // none: all

    /// Whether the animation will tell when the old look has gone.
    bool PreparePrevGrade(const ITransformScaleUpgradeProvider& provider, int newGrade, int prevGrade) const;
    void PlayUpgradeAnimation(const UpgradeAnimationConfig& config, ISoundProvider& soundProvider) const;
};
