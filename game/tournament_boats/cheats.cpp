#include "game/tournament_boats/cheats.h"

#include "game/level/level_result.h"
#include "game/storage/config_provider.h"
#include "game/tournament_boats/boat_calendar.h"

template <class Action>
static void Change(const TournamentBoatCheatCalendar& cheat, const Action& change) {
    const auto& document = cheat.Documents.ChangeConfig<TournamentBoatCalendarModel>(
        ConfigType::TournamentBoatCalendar, [&](TournamentBoatCalendarModel& one) { change(one.Calendar); });
    cheat.Calendar.LoadConfigs(document.Calendar);
}

void TournamentBoatCheatCalendar::AddCheatDate() const {
    Change(*this, [now = TimeProvider::UtcNow()](std::vector<EventPeriodDate>& periods) {
        periods.insert(periods.begin(),
                       {UDateTime(now - TimeSpan::FromMinutes(1)), UDateTime(now + TimeSpan::FromHours(2))});
    });
}

void TournamentBoatCheatCalendar::RemoveCurrentDate() const {
    Change(*this, [now = TimeProvider::UtcNow()](std::vector<EventPeriodDate>& periods) {
        std::erase_if(periods, [now](const EventPeriodDate& period) { return period.Start.dateTime <= now; });
    });
}

void TournamentBoatQualificationCheckerCheat::NotifySignal(const ChangeLevelResultSignal& signal) {
    if (signal.LevelResultModel.Status == LevelResultStatus::Started) UseCheatQualification = false;
}
