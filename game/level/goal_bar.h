// The goal bar of a level: it shows how near the goal is, and some let an icon of the goal fly there. It belongs to a
// window that comes and goes; everybody else talks to the proxy that stands for it.
#pragma once
#include "engine/base/geometry.h"
#include "game/names/level_types.h"

class SceneObject;

class ILevelConditionProgressView {
public:
    virtual ~ILevelConditionProgressView() = default;

    // Where lessons and other windows point. Each is null while there is none.

    virtual SceneObject* ProgressBarTransform() const = 0;
    virtual SceneObject* GoalTypeViewTransform() const = 0;
    /// What tells how much is left of the level.
    virtual SceneObject* RestrictionTypeViewTransform() const = 0;
    virtual void SetRestrictionTypeViewTransform(SceneObject* view) = 0;

    virtual void UpdateProgress(int currentValue, int targetValue) = 0;
    virtual void SetFreezing(bool isFreezing) = 0;
    /// One more flies there from a place on the screen.
    virtual void AnimateGoalIcon(Vector2 screenPosition) = 0;
};

class ILevelConditionProgressViewProxy : public virtual ILevelConditionProgressView {
public:
    virtual void SetController(ILevelConditionProgressView& view, GoalType goalType) = 0;
    virtual void RemoveController(const ILevelConditionProgressView& view) = 0;
    virtual GoalType GetGoalType() const = 0;
};
