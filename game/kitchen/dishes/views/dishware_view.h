// What is seen of an appliance: its grade, what lies on it, and how it answers a tap. An appliance has a view of its
// own (dishware_composite_view.h) and one for each slot; both are set up in templates/kitchens.
#pragma once
#include "engine/base/events.h"
#include "engine/scene/object_reference.h"
#include "game/frame/time/pauseable.h"
#include "game/kitchen/dishes/animation/animation_composites.h"
#include "game/kitchen/dishes/dishware_timer.h"
#include "game/kitchen/dishes/views/dishware_input.h"
#include "game/kitchen/dishes/views/grade_view.h"
#include "game/kitchen/dishes/views/helper_view.h"
#include "game/kitchen/dishes/views/upgrade_animations.h"
#include "game/level/boosters/booster_state.h"
#include "game/names/dishware_command_type.h"
#include "game/names/kitchen_events.h"

class ISoundProvider;
class ITweenAnimationsWrapper;
struct KitchenDishwareModel;

class IBaseDishwareView {
public:
    virtual ~IBaseDishwareView() = default;
    virtual Event<>& OnClick() = 0;
    virtual Event<>& OnDoubleClick() = 0;
};

/// A slot, for its logic.
class IDishwareView : public virtual IBaseDishwareView {
public:
    virtual int PositionNumber() const = 0;
    /// Where a lesson's finger points.
    virtual SceneObject& TutorialHelperTransform() = 0;
    virtual IDishwareCookingTimerView* TimerView() const = 0; // null when it shows no time
    virtual void HandleViewEvent(KitchenDishEvent dishEvent) = 0;
    /// Seconds; below 0 it goes on for ever.
    virtual void PlayAnimation(DishwareCommandType commandType,
                               const std::shared_ptr<IDishwareViewAdapter>& dishwareViewAdapter, float duration) = 0;
    /// Null when the dish has gone.
    virtual void SetDishViewToOwnPosition(SceneObject* dishView) = 0;
    virtual IHelperView* HelperView() const = 0;
    virtual IBoostersEffectView* BoostersEffectView() const = 0;
    /// The operation for which the appliance is there.
    virtual DishwareCommandType MainCommand() const = 0;
    virtual void ResetClick() = 0;
};

/// Shows an icon while the appliance waits for something.
class WaitNextIngredientView final : public Component {
public:
    void DishwareCommandTypeChange(DishwareCommandType currentCommand);
    void Describe(auto& field) {
        field("Icon", _icon, Required);
        field("ShownWhile", _types);
    }

private:
    Ref<SceneObject> _icon;
    std::vector<DishwareCommandType> _types;
};

/// What appliances and slots have in common: one of several looks, by grade.
class BaseDishwareView : public Component, public virtual IBaseDishwareView, public ITransformScaleUpgradeProvider {
public:
    Event<>& OnClick() override { return _inputHandler ? _inputHandler->OnClick : _never; }
    Event<>& OnDoubleClick() override { return _inputHandler ? _inputHandler->OnDoubleClick : _never; }
    SceneObject* GetGradeTransform(int grade) const override;
    SceneObject& GetParentActiveTransform() const override;

    virtual void SetGrade(int grade);

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("MainCommand", _mainCommand);
        field("Grades", _grades);
        field("Helper", _helperView);
        field("Boosters", _boosterEffectView);
        field("UpgradeAnimation", _upgradeDishwareAnimation.Animation);
        field("UpgradeGrades", _upgradeDishwareAnimation.AvailableGrades);
        field("Input", _inputHandler);
        field("UpgradedObjects", _transformScaleUpgradeProvider);
        field("WaitNextIngredient", _modelWaitNextIngredient);
    }

protected:
    /// Of its main operation: now, and when the player has seen it last. 0 when it has none.
    struct Grades {
        int Now = 0;
        int Before = 0;
    };
    Grades GradesOf(const KitchenDishwareModel& dishwareModel) const;
    /// Null, and a line in the log, when there is none.
    GradeView* FindGradeView(int grade) const;
    void SetCommonDishwareData(CommonDishwareData& commonDishwareData);
    /// Shows the old grade until the upgrade is played, and then the new one.
    void PrepareUpgrade(Grades grades);
    void PlayOwnUpgrade(const UpgradeAnimationConfig& config, DishwareCommandType dishwareCommandType,
                        ISoundProvider& soundProvider);

    DishwareCommandType _mainCommand = DishwareCommandType::Free;
    std::vector<Ref<GradeView>> _grades; // those below it, in their order, unless others are named
    Ref<::HelperView> _helperView;
    Ref<IBoostersEffectView> _boosterEffectView;
    UpgradeAnimationDecorator _upgradeDishwareAnimation;
    Ref<DishwareInputHandler> _inputHandler;
    Ref<ITransformScaleUpgradeProvider> _transformScaleUpgradeProvider;
    Ref<WaitNextIngredientView> _modelWaitNextIngredient;

private:
    void OnOldGradeHidden() { SetGrade(_newGrade); }

    int _newGrade = 0;
    Event<> _never;
};

struct DishwareCommandAnimationModel {
    DishwareCommandType Command = DishwareCommandType::Free;
    Ref<BaseAnimationComposite> CompositAnimation;

    void Describe(auto& field) {
        field("Command", Command);
        field("Animation", CompositAnimation, Required);
    }
};

/// Whose grade a slot shows: that of the whole appliance, or its own.
ENUM(DishwareGradeType, UseCompositeGrade = 0, UseDishwareGrade = 1)
/// Where a dish stands: on the slot itself, on a place of its grade, or elsewhere.
ENUM(DishPositionTransformType, UseDishPosition = 0, UseGradePosition = 1, UseCustom = 2)

struct DishPositionTransformSettings {
    Ref<SceneObject> CustomTransform;
    DishPositionTransformType Type = DishPositionTransformType::UseDishPosition;

    void Describe(auto& field) {
        field("Object", CustomTransform);
        field("Type", Type);
    }
};

class DishwareView final : public BaseDishwareView, public IDishwareView {
public:
    void Initialize(const KitchenDishwareModel& dishwareModel, CommonDishwareData& commonDishwareData);
    void SetPositionNumber(int number) { _positionNumber = number; }
    void SetTweens(ITweenAnimationsWrapper& tweens) { _tweenAnimationsWrapper = &tweens; }
    /// The player owns this slot.
    void Open();
    /// Until the appliance shows a grade again.
    void HideClosedPlace();

    int PositionNumber() const override { return _positionNumber; }
    SceneObject& TutorialHelperTransform() override;
    IDishwareCookingTimerView* TimerView() const override { return _timerView.Get(); }
    void HandleViewEvent(KitchenDishEvent dishEvent) override;
    void PlayAnimation(DishwareCommandType commandType,
                       const std::shared_ptr<IDishwareViewAdapter>& dishwareViewAdapter, float duration) override;
    void SetDishViewToOwnPosition(SceneObject* dishView) override;
    IHelperView* HelperView() const override { return _helperView.Get(); }
    IBoostersEffectView* BoostersEffectView() const override { return _boosterEffectView.Get(); }
    DishwareCommandType MainCommand() const override { return _mainCommand; }
    void ResetClick() override;

    void SetGrade(int grade) override;
    void SetCompositeDishwareGrade(int grade);
    void UpdateCommandType(DishwareCommandType current);
    void PlayUpgradeAnimation(const UpgradeAnimationConfig& config, DishwareCommandType dishwareCommandType,
                              ISoundProvider& soundProvider);
    void SetTimerViewParent(SceneObject& timerSlot);
    bool HasDish() const { return _hasDish; }
    bool IsAnimatedWithTween() const { return _isAnimatedWithTween; }
    std::vector<IPauseable*> GetAllPausableObjects() const;

    void OnFieldsRead() override;
    void Describe(auto& field) {
        BaseDishwareView::Describe(field);
        field("PositionNumber", _positionNumber);
        field("Timer", _timerView);
        field("DishPosition", _dishPositionTransformSettings);
        field("Animations", _dishwareCommandAnimations);
        field("GradeType", _dishwareGradeType);
        field("TutorialHelper", _tutorialHelper);
        field("AnimatedWithTween", _isAnimatedWithTween);
        field("PauseAble", _pauseAbleComponents);
        field("ClosedPlace", _closedPlace);
    }

private:
    SceneObject& DishPosition(int grade) const;

    int _positionNumber = 1;
    Ref<IDishwareCookingTimerView> _timerView;
    DishPositionTransformSettings _dishPositionTransformSettings;
    std::vector<DishwareCommandAnimationModel> _dishwareCommandAnimations;
    DishwareGradeType _dishwareGradeType = DishwareGradeType::UseCompositeGrade;
    Ref<SceneObject> _tutorialHelper; // in the middle of what is tapped, unless one is named
    bool _isAnimatedWithTween = true;
    std::vector<Ref<PauseAbleBehaviour>> _pauseAbleComponents; // those below it, unless others are named
    Ref<SceneObject> _closedPlace;                             // covers the slot as long as the player does not own it

    ITweenAnimationsWrapper* _tweenAnimationsWrapper = nullptr;
    Ref<BaseAnimationComposite> _runningAnimation;
    SkeletonSkinParams _skinParams;
    Vector2 _localScale{1, 1};
    Ref<SceneObject> _dishwareTransform; // on which a dish stands
    bool _hasDish = false;
    bool _isOpen = false;
};
