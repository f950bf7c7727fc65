#include "game/alternative_levels/notifications.h"

#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/status.h"
#include "game/notifications/notification_config.h"

std::vector<NotificationType> AlternativeLevelsNotificationStrategy::EventTypes() const {
    return {NotificationType::AlternativeLevelStart, NotificationType::AlternativeLevelEnd48Hours,
            NotificationType::AlternativeLevelEnd24Hours, NotificationType::AlternativeLevelEnd6Hours};
}

static int HoursBeforeEnd(NotificationType type) {
    switch (type) {
    case NotificationType::AlternativeLevelEnd48Hours: return 48;
    case NotificationType::AlternativeLevelEnd24Hours: return 24;
    default: return 6;
    }
}

std::vector<NotificationWish> AlternativeLevelsNotificationStrategy::GetWishes(const NotificationModel& model) {
    if (!_levelChecker.IsCanStart()) return {};
    if (model.Type == NotificationType::AlternativeLevelStart) {
        // Whoever walks a road hears of the next one.
        bool isActive = _progress.State() == AlternativeLevelState::Active;
        const AlternativeLevelEventDate* period = isActive ? _calendar.GetNextDates() : _calendar.GetCurrentDates();
        if (!period) return {};
        return {{.Time = DateTime(period->Start).ToLocal()}};
    }
    if (StatusOfRoad(_progress, _calendar) != EventLocalStatus::CanStart) return {};
    DateTime end = _calendar.GetCurrentDates()->End;
    DateTime time = end.ToLocal() - TimeSpan::FromHours(HoursBeforeEnd(model.Type));
    if (TimeProvider::Now() > time) return {};
    return {{.Time = time}};
}
