#include "game/tournament_boats/boat_notifications.h"

#include "game/notifications/notification_config.h"
#include "game/tournament_boats/boat_calendar.h"

std::vector<NotificationWish> TournamentBoatStartNotificationStrategy::GetWishes(const NotificationModel&) {
    TournamentBoatStatus status = _informer.LocalStatus();
    // Between two periods there is none to begin, and the next one is announced while one runs.
    if (status == TournamentBoatStatus::Unable || status == TournamentBoatStatus::Waiting) return {};
    const EventPeriodDate* next = _informer.GetNextDates();
    if (!next) return {};
    return {{.Time = DateTime(next->Start).ToLocal()}};
}

std::vector<NotificationWish> TournamentBoatEndStartNotificationStrategy::GetWishes(const NotificationModel& model) {
    if (_informer.LocalStatus() != TournamentBoatStatus::CanStart) return {};
    auto period = _informer.GetCurrentDates();
    if (!period) return {};
    int hours = model.Type == NotificationType::TournamentBoatEnd48Hours   ? 48
                : model.Type == NotificationType::TournamentBoatEnd24Hours ? 24
                                                                           : 6;
    DateTime time = DateTime(period->End).ToLocal() - TimeSpan::FromHours(hours);
    if (TimeProvider::Now() > time) return {}; // it must not take the place of another one
    return {{.Time = time}};
}
