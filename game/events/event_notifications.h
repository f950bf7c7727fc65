// Reminders of the timed events: one when an event begins, and one some hours before it ends.
#pragma once
#include "engine/base/dates.h"
#include "game/events/game_event_facade.h"
#include "game/notifications/notification_strategy.h"

class INotificationEventObserver;

/// The reminders of each event.
struct GameEventReminders {
    GameEventType Event;
    NotificationType Start, SoonEnds;
};
inline constexpr GameEventReminders AllGameEventReminders[] = {
    {GameEventType::CookieJar, NotificationType::CookiesGameEventStart, NotificationType::CookiesGameEventSoonEnds},
    {GameEventType::IceCream, NotificationType::IceCreamGameEventStart, NotificationType::IceCreamGameEventSoonEnds},
    {GameEventType::PaintPictures, NotificationType::PaintPictureEventStart,
     NotificationType::PaintPictureEventSoonEnds},
    {GameEventType::CascadingEvent, NotificationType::CascadingGameEventStart,
     NotificationType::CascadingGameEventSoonEnd},
};

/// When the event of a reminder begins and ends, by the device's own clock.
class IGameEventsNotificationFacade {
public:
    virtual ~IGameEventsNotificationFacade() = default;
    /// None when it does not run.
    virtual DateTime GetCurrentEventFinishDate(NotificationType notificationType) = 0;
    /// None when none is planned, or not for this player.
    virtual DateTime GetGameEventStartDate(NotificationType notificationType) = 0;
};

class GameEventStartNotificationStrategy final : public INotificationStrategy, public Living {
public:
    GameEventStartNotificationStrategy(IGameEventsNotificationFacade& gameEvents, GameEventStateObserver& stateObserver,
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
