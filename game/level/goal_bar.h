// The goal bar of a level, for those who let something fly there. It belongs to a window that comes and goes.
#pragma once
#include "engine/base/geometry.h"
#include "game/level/level_types.h"

class SceneObject;

class ILevelConditionProgressViewProxy {
public:
    virtual ~ILevelConditionProgressViewProxy() = default;
    /// Its icon; null while there is no bar.
    virtual SceneObject* GoalTypeViewTransform() const = 0;
    virtual GoalType GetGoalType() const = 0;
    /// One more flies there from a place on the screen.
    virtual void AnimateGoalIcon(Vector2 screenPosition) = 0;
};
