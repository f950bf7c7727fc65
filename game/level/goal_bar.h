// The goal bar of a level: it shows how near the goal is, and some let an icon of the goal fly there. It belongs to a
// window that comes and goes.
#pragma once
#include "engine/base/geometry.h"
#include "game/level/level_types.h"

class SceneObject;

class ILevelConditionProgressView {
public:
    virtual ~ILevelConditionProgressView() = default;
    /// Where a lesson's finger points.
    virtual SceneObject& ProgressBarTransform() = 0;
    virtual void UpdateProgress(int currentValue, int targetValue) = 0;
    virtual void SetFreezing(bool isFreezing) = 0;
};

class ILevelConditionProgressViewProxy {
public:
    virtual ~ILevelConditionProgressViewProxy() = default;
    /// Its icon; null while there is no bar.
    virtual SceneObject* GoalTypeViewTransform() const = 0;
    virtual GoalType GetGoalType() const = 0;
    /// One more flies there from a place on the screen.
    virtual void AnimateGoalIcon(Vector2 screenPosition) = 0;
};
