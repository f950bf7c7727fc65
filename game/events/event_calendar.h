// When a timed event runs. Whoever has finished it in one period waits for the next one.
#pragma once
#include "game/frame/time/event_periods.h"

class EventPeriodDatesCalendar {
public:
    explicit EventPeriodDatesCalendar(const std::vector<EventPeriodDate>& periods) : _dates(PeriodsToCome(periods)) {}

    /// The period that is on or comes next, in UTC; without dates when there is none.
    const EventPeriodDate& Current() const { return _current; }
    DateTime Start() const { return _current.Start; }
    DateTime End() const { return _current.End; }
    /// The earliest first.
    const std::vector<EventPeriodDate>& Dates() const { return _dates; }

    /// Chooses the period that is on now or comes next, but not the one in which the event was finished last. Without
    /// such a one the current period stays.
    void UpdateCurrentDate(const DateTime& lastFinishDateUtc);
    bool CanStartByCalendar() const { return _current.Holds(TimeProvider::UtcNow()); }
    /// For developers.
    void CheatAddDate(const EventPeriodDate& period);

private:
    std::vector<EventPeriodDate> _dates;
    EventPeriodDate _current;
};
