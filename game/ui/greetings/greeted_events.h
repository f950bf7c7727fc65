// The timed events, as those see them who greet the player.
#pragma once
#include "game/names/game_event_state.h"
#include "game/names/game_event_type.h"

#include <vector>

struct GameEventScenario;

class IGameEventState {
public:
    virtual ~IGameEventState() = default;
    virtual GameEventState State() const = 0;
    virtual GameEventType EventName() const = 0;
};

/// What greets the player in the town when the event begins and when it is over.
class IGameEventScenarioFacade : public virtual IGameEventState {
public:
    virtual const GameEventScenario& Scenario() const = 0;
    virtual GameEventResultType EventResult() const = 0;
    /// Leaves it alone when its time is over meanwhile.
    virtual void StartEvent() = 0;
    virtual void FinishEvent() = 0;
};

class IRuntimeGameEventProvider {
public:
    virtual ~IRuntimeGameEventProvider() = default;
    /// Those that there are now, whether they run or not.
    virtual std::vector<IGameEventScenarioFacade*> AllEvents() = 0;
};
