// Starts and ends the timed events.
#pragma once
#include "engine/base/tasks.h"

class IGameEventLauncher {
public:
    virtual ~IGameEventLauncher() = default;
    virtual Task<> UpdateGameEventsAfterDownload() = 0;
};
