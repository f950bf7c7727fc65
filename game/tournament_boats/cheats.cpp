#include "game/tournament_boats/cheats.h"

#include "game/level/level_result.h"
#include "game/storage/config_provider.h"
#include "game/tournament_boats/boat_calendar.h"

void TournamentBoatCheatCalendar::Change(const std::function<void(std::vector<EventPeriodDate>&)>& change) {
    const auto& document = _configs.ChangeConfig<TournamentBoatCalendarModel>(
        ConfigType::TournamentBoatCalendar, [&](TournamentBoatCalendarModel& one) { change(one.Calendar); });
    _calendar.LoadConfigs(document.Calendar);
}

void TournamentBoatCheatCalendar::AddCheatDate() {
    Change([now = TimeProvider::UtcNow()](std::vector<EventPeriodDate>& periods) {
        periods.insert(periods.begin(),
                       {UDateTime(now - TimeSpan::FromMinutes(1)), UDateTime(now + TimeSpan::FromHours(2))});
    });
}

void TournamentBoatCheatCalendar::RemoveCurrentDate() {
    Change([now = TimeProvider::UtcNow()](std::vector<EventPeriodDate>& periods) {
        std::erase_if(periods, [now](const EventPeriodDate& period) { return period.Start.dateTime <= now; });
    });
}

void TournamentBoatQualificationCheckerCheat::NotifySignal(const ChangeLevelResultSignal& signal) {
    if (signal.LevelResultModel.Status == LevelResultStatus::Started) UseCheatQualification = false;
}
