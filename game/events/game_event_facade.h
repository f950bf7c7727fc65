// The timed events, as other features see them.
#pragma once
#include "game/ui/greetings/greeted_events.h"

#include <vector>

class BaseGameEventExecutionStrategy;

class IRunningEventsStrategyProvider {
public:
    virtual ~IRunningEventsStrategyProvider() = default;
    virtual std::vector<BaseGameEventExecutionStrategy*> GetRunningStrategies() = 0;
    /// Null when it does not run.
    virtual BaseGameEventExecutionStrategy* GetGameEventStrategy(GameEventType type) = 0;
};
