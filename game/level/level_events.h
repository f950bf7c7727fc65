// Things that happen once at a certain level, such as the question how the player likes the game.
#pragma once
#include "game/storage/tables/level_event_tables.h"

class ILevelEventAvailabilityProvider {
public:
    virtual ~ILevelEventAvailabilityProvider() = default;
    virtual bool IsEventAvailable(LevelEventType levelEvent) = 0;
};
