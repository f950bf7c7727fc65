#include "game/events/event_calendar.h"

void EventPeriodDatesCalendar::UpdateCurrentDate(const DateTime& lastFinishDateUtc) {
    DateTime now = TimeProvider::UtcNow();
    auto next = std::ranges::find_if(
        _dates, [&](const EventPeriodDate& one) { return !one.Holds(lastFinishDateUtc) && one.End.dateTime >= now; });
    if (next != _dates.end()) _current = *next;
}

void EventPeriodDatesCalendar::CheatAddDate(const EventPeriodDate& period) {
    _dates.insert(_dates.begin(), period);
    _current = period;
}
