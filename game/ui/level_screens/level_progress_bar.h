// The bar that fills on the way to the goal of a level, and what stands for it while no window shows it.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/particles.h"
#include "engine/ui/slider.h"
#include "game/level/goal_bar.h"
#include "game/ui/widgets/count_views.h"

class GoalProgressSnowAnimation;

class LevelProgressBarView final : public Component, public ILevelConditionProgressView {
public:
    /// Shows the icon of this goal.
    void Init(GoalType goalType);

    SceneObject* ProgressBarTransform() const override { return &_slider->Object(); }
    SceneObject* GoalTypeViewTransform() const override { return _currentGoalIcon.Get(); }
    SceneObject* RestrictionTypeViewTransform() const override { return _restriction.Get(); }
    void SetRestrictionTypeViewTransform(SceneObject* view) override { _restriction = view; }
    void UpdateProgress(int currentValue, int targetValue) override;
    void SetFreezing(bool isFreezing) override;
    void AnimateGoalIcon(Vector2 screenPosition) override;

    void Describe(auto& field) {
        field("Slider", _slider, Required);
        field("Particles", _particleSystem, Required);
        field("Count", _progressCountView, Required);
        field("Coin", _coinIcon, Required);
        field("Like", _likeIcon, Required);
        field("Dish", _dishIcon, Required);
        field("FillSpeed", _fillSpeed);
        field("Snow", _snowLayer, Required);
        field("Landing", _startPos, Required);
    }

private:
    void Fill(float progress);

    Ref<Slider> _slider;
    Ref<Particles> _particleSystem; // while it fills
    Ref<TextProgressCountView> _progressCountView;
    Ref<SceneObject> _coinIcon, _likeIcon, _dishIcon;
    float _fillSpeed = 1; // whole bars in a second
    Ref<GoalProgressSnowAnimation> _snowLayer;
    Ref<SceneObject> _startPos; // where flying icons arrive

    Ref<SceneObject> _currentGoalIcon, _restriction;
    Tween _filling;
};

class LevelProgressBarViewProxy final : public ILevelConditionProgressViewProxy {
public:
    void SetController(ILevelConditionProgressView& view, GoalType goalType) override;
    void RemoveController(const ILevelConditionProgressView& view) override;
    GoalType GetGoalType() const override { return _goalType; }

    SceneObject* ProgressBarTransform() const override { return _bar ? _bar->ProgressBarTransform() : nullptr; }
    SceneObject* GoalTypeViewTransform() const override { return _bar ? _bar->GoalTypeViewTransform() : nullptr; }
    SceneObject* RestrictionTypeViewTransform() const override { return _restriction.Get(); }
    void SetRestrictionTypeViewTransform(SceneObject* view) override { _restriction = view; }
    void UpdateProgress(int currentValue, int targetValue) override {
        if (_bar) _bar->UpdateProgress(currentValue, targetValue);
    }
    void SetFreezing(bool isFreezing) override {
        if (_bar) _bar->SetFreezing(isFreezing);
    }
    void AnimateGoalIcon(Vector2 screenPosition) override {
        if (_bar) _bar->AnimateGoalIcon(screenPosition);
    }

private:
    Ref<ILevelConditionProgressView> _bar;
    GoalType _goalType = GoalType::Likes;
    Ref<SceneObject> _restriction;
};
