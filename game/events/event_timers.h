// The timers of the events run in every scene, and are seen wherever the time of an event is shown.
#pragma once
#include "game/frame/time/date_timer.h"
#include "game/names/game_event_type.h"

class GameEventTimerBuilder final : public DateBasedTimerBuilder<GameEventType> {
public:
    GameEventTimerBuilder(IProjectAlwaysTickManager& updateManager, IProxyTimerViewStorageComposite& timerViews)
        : DateBasedTimerBuilder(updateManager, timerViews) {}
};
