// Whether a timed event can run now.
#pragma once
#include "game/content/loading/game_event_availability.h"
#include "game/events/event_config.h"

class IProgressProvider;
class IUserGameDataProvider;

class GameEventAvailabilityProvider final : public IGameEventAvailabilityProvider {
public:
    GameEventAvailabilityProvider(IGameEventConfigProvider& config, IProgressProvider& levels,
                                  IUserGameDataProvider& save)
        : _config(config), _levels(levels), _save(save) {}
    bool IsAvailableForRun(GameEventType gameEventType, const DateTime& lastFinishDateUtc) override;
    bool IsNeedShowPaintPicture() override;

private:
    IGameEventConfigProvider& _config;
    IProgressProvider& _levels;
    IUserGameDataProvider& _save;
};
