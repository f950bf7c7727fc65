// The periods in which a feature runs, as designers have planned them: events, races, a second path of levels.
#pragma once
#include "game/frame/time/calendar_times.h"
#include "game/frame/time/time_provider.h"

#include <algorithm>
#include <vector>

/// In UTC. What is missing is the very first date.
struct EventPeriodDate {
    UDateTime Start, End;

    /// Both ends belong to it.
    bool Holds(const DateTime& utc) const { return Start.dateTime <= utc && utc <= End.dateTime; }
    std::string ToString() const { return fmt::format("[Start: {}  End: {}]", Start.ToString(), End.ToString()); }

    FIELDS(Start, End)
};

/// Those that are not over yet, the earliest first.
template <class Period>
std::vector<Period> PeriodsToCome(const std::vector<Period>& periods) {
    DateTime now = TimeProvider::UtcNow();
    std::vector<Period> toCome;
    std::ranges::copy_if(periods, std::back_inserter(toCome),
                         [&](const Period& one) { return one.End.dateTime >= now; });
    std::ranges::stable_sort(toCome, {}, [](const Period& one) { return one.Start.dateTime.Steps(); });
    return toCome;
}

/// Tells which period is on now, and which one comes next.
template <class Period>
class GenericEventDatesCalendar {
public:
    /// In place of those that were there. What is over is left out.
    void LoadConfigs(const std::vector<Period>& periods) { _dates = PeriodsToCome(periods); }
    /// Null when there is none.
    const Period* GetCurrentDates() const {
        return Find([now = TimeProvider::UtcNow()](const Period& one) { return one.Holds(now); });
    }
    const Period* GetNextDates() const {
        return Find([now = TimeProvider::UtcNow()](const Period& one) { return one.Start.dateTime > now; });
    }

private:
    const Period* Find(const auto& isWanted) const {
        auto found = std::ranges::find_if(_dates, isWanted);
        return found == _dates.end() ? nullptr : &*found;
    }

    std::vector<Period> _dates;
};
