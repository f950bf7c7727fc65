// Finds times for reminders, so that none comes at night and no two come close together. Whoever asks first gets the
// time that he wants. It knows only the times that it has given itself: each plan begins with a new one.
#pragma once
#include "engine/base/dates.h"

#include <vector>

struct DayTime;
struct NotificationConfig;

class FreeNotificationTimeProvider {
public:
    explicit FreeNotificationTimeProvider(const NotificationConfig& config) : _config(config) {}
    /// The time itself, or a later one. What would come at night comes at the default time of the day; without one
    /// (0:00) it does not come, nor does one that would be told too late: then the answer is the very first date there
    /// is.
    DateTime GetFreeTime(DateTime time, const DayTime& defaultFireTime, const DateTime& tooLate = {});

private:
    bool IsNight(const DateTime& time) const;
    DateTime NextDefaultTime(const DateTime& time, const DayTime& defaultFireTime) const;
    bool Collides(const DateTime& time) const;

    const NotificationConfig& _config;
    std::vector<DateTime> _dates;
};
