#include "game/alternative_levels/notifications.h"

#include "game/alternative_levels/alternative_level_progress.h"
#include "game/notifications/notification_config.h"

#include <map>

/// Whoever walks a road hears of the next one.
std::vector<NotificationWish> AlternativeLevelsStartNotificationStrategy::GetWishes(const NotificationModel&) {
    bool isActive = _progress.State() == AlternativeLevelState::Active;
    const AlternativeLevelEventDate* period = isActive ? _calendar.GetNextDates() : _calendar.GetCurrentDates();
    if (!period || !_levelChecker.IsCanStart()) return {};
    return {{.Time = DateTime(period->Start).ToLocal()}};
}

static const std::map<NotificationType, int> HoursBeforeEnd{{NotificationType::AlternativeLevelEnd48Hours, 48},
                                                            {NotificationType::AlternativeLevelEnd24Hours, 24},
                                                            {NotificationType::AlternativeLevelEnd6Hours, 6}};

std::vector<NotificationType> AlternativeLevelsEndNotificationStrategy::EventTypes() const {
    std::vector<NotificationType> types;
    for (const auto& [type, hours] : HoursBeforeEnd) types.push_back(type);
    return types;
}

std::vector<NotificationWish> AlternativeLevelsEndNotificationStrategy::GetWishes(const NotificationModel& model) {
    const AlternativeLevelEventDate* period = _calendar.GetCurrentDates();
    if (!period || _progress.State() == AlternativeLevelState::Active || !_levelChecker.IsCanStart()) return {};
    DateTime time = DateTime(period->End).ToLocal() - TimeSpan::FromHours(HoursBeforeEnd.at(model.Type));
    if (TimeProvider::Now() > time) return {};
    return {{.Time = time}};
}
