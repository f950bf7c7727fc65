#include "game/events/event_notifications.h"

#include "engine/base/text.h"
#include "game/notifications/notification_config.h"
#include "game/notifications/notification_event_observer.h"

GameEventStartNotificationStrategy::GameEventStartNotificationStrategy(IGameEventsNotificationFacade& gameEvents,
                                                                       IGameEventStateObserver& stateObserver,
                                                                       INotificationEventObserver& eventObserver)
    : _gameEvents(gameEvents), _eventObserver(eventObserver) {
    stateObserver.OnStateChanged().Subscribe(this, &GameEventStartNotificationStrategy::OnStateChanged);
}

void GameEventStartNotificationStrategy::OnStateChanged(GameEventType gameEventType, GameEventState) {
    _eventObserver.Rebuild(Format("Start GameEvent = {0}", NameOf(gameEventType)));
}

std::vector<NotificationType> GameEventStartNotificationStrategy::EventTypes() const {
    return {NotificationType::CookiesGameEventStart, NotificationType::IceCreamGameEventStart,
            NotificationType::PaintPictureEventStart, NotificationType::CascadingGameEventStart};
}

std::vector<NotificationWish> GameEventStartNotificationStrategy::GetWishes(const NotificationModel& model) {
    return {{.Time = _gameEvents.GetGameEventStartDate(model.Type)}};
}

std::vector<NotificationType> GameEventSoonEndNotificationStrategy::EventTypes() const {
    return {NotificationType::CookiesGameEventSoonEnds, NotificationType::IceCreamGameEventSoonEnds,
            NotificationType::PaintPictureEventSoonEnds, NotificationType::CascadingGameEventSoonEnd};
}

std::vector<NotificationWish> GameEventSoonEndNotificationStrategy::GetWishes(const NotificationModel& model) {
    return {{.Time = _gameEvents.GetCurrentEventFinishDate(model.Type) - TimeSpan::FromHours(8)}};
}
