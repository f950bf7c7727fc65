// The timed events, as those see them who only want to know which ones run.
#pragma once
#include "engine/base/events.h"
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

struct GameEventStateObserver {
    /// Raised for each event, with its new state.
    Event<GameEventType, GameEventState> OnStateChanged;
};
