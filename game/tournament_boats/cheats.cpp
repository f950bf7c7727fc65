#include "game/tournament_boats/cheats.h"

#include "game/level/level_result.h"
#include "game/storage/config_provider.h"
#include "game/storage/json_converter.h"
#include "game/tournament_boats/boat_calendar.h"

std::unique_ptr<TournamentBoatCalendarModel> TournamentBoatCheatCalendar::Read() const {
    std::unique_ptr<ConfigDatabaseModel> row = _table.GetConfig(ConfigType::TournamentBoatCalendar);
    return row ? _jsonConverter.Deserialize<TournamentBoatCalendarModel>(row->Json) : nullptr;
}

void TournamentBoatCheatCalendar::Write(const TournamentBoatCalendarModel& document) {
    std::unique_ptr<ConfigDatabaseModel> row = _table.GetConfig(ConfigType::TournamentBoatCalendar);
    if (!row) row = std::make_unique<ConfigDatabaseModel>();
    row->ConfigType = ConfigType::TournamentBoatCalendar;
    row->Json = _jsonConverter.SerializeObject(document);
    row->IsModified = true;
    SaveRow(_table, *row);
    _calendar.LoadConfigs(document.Calendar);
}

void TournamentBoatCheatCalendar::AddCheatDate() {
    DateTime now = TimeProvider::UtcNow();
    EventPeriodDate period{UDateTime(now - TimeSpan::FromMinutes(1)), UDateTime(now + TimeSpan::FromHours(2))};
    std::unique_ptr<TournamentBoatCalendarModel> current = Read();
    TournamentBoatCalendarModel document;
    if (current) {
        document = *current;
        document.Version++;
    }
    document.Calendar.insert(document.Calendar.begin(), period);
    Write(document);
}

void TournamentBoatCheatCalendar::RemoveCurrentDate() {
    std::unique_ptr<TournamentBoatCalendarModel> document = Read();
    if (!document) return;
    std::erase_if(document->Calendar, [now = TimeProvider::UtcNow()](const EventPeriodDate& period) {
        return period.Start.dateTime <= now;
    });
    document->Version++;
    Write(*document);
}

void TournamentBoatQualificationCheckerCheat::NotifySignal(const ChangeLevelResultSignal& signal) {
    if (signal.LevelResultModel.Status == LevelResultStatus::Started) UseCheatQualification = false;
}
