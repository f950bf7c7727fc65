// The story changes a building: its old look goes in a cloud of dust, the new one comes.
#pragma once
#include "engine/base/events.h"

#include <string>

class IStateTileVisitor {
public:
    virtual ~IStateTileVisitor() = default;
    /// Remembers the new state at once; IUserStateGroupProgressFacade::Save writes it.
    virtual void ChangeState(const std::string& groupName, int state) = 0;
    /// With the building's name, once for each change: also when there was nothing to change, and then within the call.
    virtual Event<const std::string&>& OnChangeStateComplete() = 0;
};
