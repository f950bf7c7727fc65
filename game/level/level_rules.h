// What decides about a level, and must know it before it begins.
#pragma once
#include "engine/base/geometry.h"
#include "game/level/level_types.h"

#include <vector>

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

class ITutorialWinConditionStrategy {
public:
    virtual ~ITutorialWinConditionStrategy() = default;
    virtual void Initialize() = 0;
};

class IUseBoostersCommonStrategy {
public:
    virtual ~IUseBoostersCommonStrategy() = default;
    virtual void Initialize() = 0;
};

class IMoneyCountProvider {
public:
    virtual ~IMoneyCountProvider() = default;
    virtual void Initialize() = 0;
};
