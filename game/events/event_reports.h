// What others are told of the timed events: reminders their dates, and analytics which ones run.
#pragma once
#include "game/analytics/level_window_analytics.h"
#include "game/events/event_notifications.h"

class GameEventLauncher;
class IRunningEventsStrategyProvider;

class GameEventsNotificationFacade final : public IGameEventsNotificationFacade {
public:
    explicit GameEventsNotificationFacade(GameEventLauncher& events) : _events(events) {}
    DateTime GetCurrentEventFinishDate(NotificationType notificationType) override;
    DateTime GetGameEventStartDate(NotificationType notificationType) override;

private:
    GameEventLauncher& _events;
};

/// An entry for each that runs, unless its kind has nothing to tell.
class GameEventsAnalyticsProvider final : public IGameEventsAnalyticsProvider {
public:
    explicit GameEventsAnalyticsProvider(IRunningEventsStrategyProvider& events) : _events(events) {}
    ValueList GetEventsData() override;

private:
    IRunningEventsStrategyProvider& _events;
};
