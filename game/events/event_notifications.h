// Reminders of the timed events: one when an event begins, and one some hours before it ends.
#pragma once
#include "engine/base/events.h"
#include "game/events/game_event_progress.h"
#include "game/notifications/notification_strategy.h"

class INotificationEventObserver;

/// Which event a kind of reminder belongs to, and when that one begins and ends by the device's own clock.
class IGameEventsNotificationFacade {
public:
    virtual ~IGameEventsNotificationFacade() = default;
    /// None when it does not run.
    virtual DateTime GetCurrentEventFinishDate(NotificationType notificationType) = 0;
    /// None when none is planned, or not for this player.
    virtual DateTime GetGameEventStartDate(NotificationType notificationType) = 0;
};

class IGameEventStateObserver {
public:
    virtual ~IGameEventStateObserver() = default;
    /// Of any timed event, with its new state.
    virtual Event<GameEventType, GameEventState>& OnStateChanged() = 0;
};

class GameEventStartNotificationStrategy final : public INotificationStrategy, public Living {
public:
    GameEventStartNotificationStrategy(IGameEventsNotificationFacade& gameEvents,
                                       IGameEventStateObserver& stateObserver,
                                       INotificationEventObserver& eventObserver);
    std::vector<NotificationType> EventTypes() const override;
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    void OnStateChanged(GameEventType gameEventType, GameEventState state);

    IGameEventsNotificationFacade& _gameEvents;
    INotificationEventObserver& _eventObserver;
};

class GameEventSoonEndNotificationStrategy final : public INotificationStrategy {
public:
    explicit GameEventSoonEndNotificationStrategy(IGameEventsNotificationFacade& gameEvents)
        : _gameEvents(gameEvents) {}
    std::vector<NotificationType> EventTypes() const override;
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    IGameEventsNotificationFacade& _gameEvents;
};
