#include "game/notifications/playing_notifications.h"

#include "game/notifications/notification_config.h"
#include "game/notifications/notification_event_observer.h"

std::vector<NotificationWish> LevelResultNotificationStrategy::GetWishes(const NotificationModel& model) {
    const NotificationInfoModel& info = _eventObserver.InfoModel();
    if (info.LevelCounter == 0) return {};
    return {{.Time = info.LevelWinTime + TimeSpan::FromHours(model.Timer),
             .IsFlexible = true,
             .X = std::to_string(info.LevelCounter)}};
}

std::vector<NotificationWish> UserRetentionNotificationStrategy::GetWishes(const NotificationModel& model) {
    return {{.Time = DeviceClock::Now() + TimeSpan::FromHours(model.Timer), .IsFlexible = true}};
}
