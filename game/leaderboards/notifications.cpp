#include "game/leaderboards/notifications.h"

#include "game/frame/time/time_provider.h"
#include "game/leaderboards/leaderboard_settings.h"
#include "game/notifications/notification_config.h"

std::vector<NotificationWish> LeaderboardStartNotificationStrategy::GetWishes(const NotificationModel&) {
    if (!_level.IsAvailableByLevel()) return {};
    const LeaderboardCalendarDateDef* next = _config.Calendar().Next(TimeProvider::UtcNow());
    if (!next) return {};
    return {{.Time = DateTime(next->StartDate).ToLocal()}};
}

std::vector<NotificationWish> LeaderboardEndNotificationStrategy::GetWishes(const NotificationModel& model) {
    bool isEnd = model.Type == NotificationType::LeaderBoardTournamentEnd;
    if (isEnd ? !_season.IsTournamentActive() : !_season.IsActive()) return {};
    DateTime time = _season.EndDate() - TimeSpan::FromHours(isEnd ? 0 : 6);
    if (TimeProvider::UtcNow() > time) return {};
    return {{.Time = time.ToLocal()}};
}
