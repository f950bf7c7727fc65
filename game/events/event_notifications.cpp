#include "game/events/event_notifications.h"

#include "engine/base/text.h"
#include "game/notifications/notification_config.h"
#include "game/notifications/notification_event_observer.h"

static std::vector<NotificationType> TypesOf(NotificationType GameEventReminders::* reminder) {
    std::vector<NotificationType> types;
    for (const GameEventReminders& event : AllGameEventReminders) types.push_back(event.*reminder);
    return types;
}

GameEventStartNotificationStrategy::GameEventStartNotificationStrategy(IGameEventsNotificationFacade& gameEvents,
                                                                       GameEventStateObserver& stateObserver,
                                                                       INotificationEventObserver& eventObserver)
    : _gameEvents(gameEvents), _eventObserver(eventObserver) {
    stateObserver.OnStateChanged.Subscribe(this, &GameEventStartNotificationStrategy::OnStateChanged);
}

void GameEventStartNotificationStrategy::OnStateChanged(GameEventType gameEventType, GameEventState) {
    _eventObserver.Rebuild(Format("Start GameEvent = {0}", NameOf(gameEventType)));
}

std::vector<NotificationType> GameEventStartNotificationStrategy::EventTypes() const {
    return TypesOf(&GameEventReminders::Start);
}

std::vector<NotificationWish> GameEventStartNotificationStrategy::GetWishes(const NotificationModel& model) {
    return {{.Time = _gameEvents.GetGameEventStartDate(model.Type)}};
}

std::vector<NotificationType> GameEventSoonEndNotificationStrategy::EventTypes() const {
    return TypesOf(&GameEventReminders::SoonEnds);
}

std::vector<NotificationWish> GameEventSoonEndNotificationStrategy::GetWishes(const NotificationModel& model) {
    return {{.Time = _gameEvents.GetCurrentEventFinishDate(model.Type) - TimeSpan::FromHours(8)}};
}
