// Shows how far the player is in one timed event. Each kind of event has an icon of its own.
#pragma once
#include "engine/scene/component.h"
#include "game/events/event_strategy.h"

class BaseGameEventIconView : public Component {
public:
    ::GameEventType GameEventType() const { return _gameEventType; }
    /// Only seen when this is its event: then true. Some also say no while there is nothing to tell.
    virtual bool Init(BaseGameEventExecutionStrategy& strategy);
    void Describe(auto& field) { field("Event", _gameEventType, Required); }

protected:
    virtual void ShowProgress(BaseGameEventExecutionStrategy& strategy) = 0;

private:
    ::GameEventType _gameEventType = ::GameEventType::None;
};
