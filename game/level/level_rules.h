// What decides about a level, and must know it before it begins.
#pragma once
#include "engine/base/events.h"
#include "engine/base/geometry.h"
#include "game/level/kitchen_booster_type.h"
#include "game/level/level_types.h"

#include <vector>

enum class VisitorMood : int;

/// What loses the level at once.
class IKitchenLoseConditionStrategy {
public:
    virtual ~IKitchenLoseConditionStrategy() = default;
    /// Those of this level.
    virtual std::vector<LoseCondition> LoseConditions() const = 0;
    /// Ignored when the level does not have it. The place is one of the screen.
    virtual void TryInvokeLoseCondition(LoseCondition loseCondition, Vector2 place) = 0;
};

class IKitchenRestrictionStrategyEventObserver {
public:
    virtual ~IKitchenRestrictionStrategyEventObserver() = default;
    virtual void Initialize() = 0;
};

/// The goal of the level.
class IKitchenWinConditionStrategy {
public:
    virtual ~IKitchenWinConditionStrategy() = default;
    virtual void VisitorReceiveDish() = 0;
    virtual void OrderComplete(VisitorMood visitorMood) = 0;
};

class ITutorialWinConditionStrategy : public virtual IKitchenWinConditionStrategy {
public:
    virtual void Initialize() = 0;
};

class IUseBoostersCommonStrategy {
public:
    virtual ~IUseBoostersCommonStrategy() = default;
    virtual Event<KitchenBoosterType>& OnBoosterUsed() = 0;
    virtual void Initialize() = 0;
};
