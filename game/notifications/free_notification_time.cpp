#include "game/notifications/free_notification_time.h"

#include "game/notifications/notification_config.h"

#include <algorithm>
#include <cmath>

/// The minutes in which it begins and ends still belong to the day.
bool FreeNotificationTimeProvider::IsNight(const DateTime& time) const {
    DayTime minute{time.Hour(), time.Minute()};
    return minute > _config.NightStart || minute < _config.NightEnd;
}

DateTime FreeNotificationTimeProvider::NextDefaultTime(const DateTime& time, const DayTime& defaultFireTime) const {
    bool isMorning = time.Hour() < _config.NightEnd.Hours;
    return time.Date() + TimeSpan::FromDays(isMorning ? 0 : 1) + defaultFireTime.ToTimeSpan();
}

bool FreeNotificationTimeProvider::Collides(const DateTime& time) const {
    return std::any_of(_dates.begin(), _dates.end(),
                       [&](const DateTime& taken) { return std::abs((time - taken).TotalHours()) < _config.Interval; });
}

DateTime FreeNotificationTimeProvider::GetFreeTime(DateTime time, const DayTime& defaultFireTime,
                                                   const DateTime& tooLate) {
    // A default time that itself lies in the night could lead back to itself for ever.
    constexpr int MostSteps = 100;
    for (int i = 0; i < MostSteps; i++) {
        if (IsNight(time)) {
            if (defaultFireTime.IsEmpty()) return {};
            time = NextDefaultTime(time, defaultFireTime);
        }
        if (!tooLate.IsNone() && time >= tooLate) return {};
        if (!Collides(time)) {
            _dates.push_back(time);
            return time;
        }
        time += TimeSpan::FromHours(_config.Interval);
    }
    return {};
}
