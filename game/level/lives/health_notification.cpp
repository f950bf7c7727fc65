#include "game/level/lives/health_notification.h"

#include "game/level/lives/user_health.h"
#include "game/notifications/notification_event_observer.h"

HealthNotificationStrategy::HealthNotificationStrategy(IUserHealthFacade& healthFacade,
                                                       INotificationEventObserver& eventObserver)
    : _healthFacade(healthFacade), _eventObserver(eventObserver) {
    _healthFacade.OnLivesChange().Subscribe(this, &HealthNotificationStrategy::OnLivesChange);
}

/// One that comes back changes nothing, unless it is the last one: the time of that is planned already.
void HealthNotificationStrategy::OnLivesChange(int health) {
    int before = std::exchange(_lastHealth, health);
    if (_healthFacade.HealthIsFull())
        _eventObserver.Rebuild("Health is full");
    else if (health < before)
        _eventObserver.Rebuild("Health is not full");
}

std::vector<NotificationWish> HealthNotificationStrategy::GetWishes(const NotificationModel&) {
    float seconds = _healthFacade.TotalSecondsRestoreHealth();
    if (_healthFacade.HealthIsFull() || seconds <= 0) return {};
    return {{.Time = DeviceClock::Now() + TimeSpan::FromSeconds(seconds), .IsFlexible = true}};
}
