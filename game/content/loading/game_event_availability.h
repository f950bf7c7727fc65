// Whether a timed event can run now.
#pragma once
#include "engine/base/dates.h"
#include "game/names/game_event_type.h"

class IGameEventAvailabilityProvider {
public:
    virtual ~IGameEventAvailabilityProvider() = default;
    virtual bool IsAvailableForRun(GameEventType gameEventType, const DateTime& lastFinishDateUtc) = 0;
    /// Whether the game begins in the painter's studio.
    virtual bool IsNeedShowPaintPicture() = 0;
};
