#include "game/leaderboards/cheats.h"

#include "game/frame/time/time_provider.h"
#include "game/leaderboards/leaderboard_settings.h"
#include "game/storage/config_provider.h"
#include "game/storage/json_converter.h"

void LeaderboardUpdateCalendarDateDefCheat::TryInsertDate() {
    DateTime now = TimeProvider::UtcNow();
    LeaderboardVersionableCalendarDef calendar = _config.Calendar();
    if (calendar.Running(now)) return;
    calendar.Dates.insert(calendar.Dates.begin(),
                          {UDateTime(now - TimeSpan::FromHours(1)), UDateTime(now + TimeSpan::FromDays(1))});
    calendar.Version++; // so that it holds before the one that ships with the game
    std::unique_ptr<ConfigDatabaseModel> row = _table.GetConfig(ConfigType::LeaderboardCalendar);
    if (!row) row = std::make_unique<ConfigDatabaseModel>();
    row->ConfigType = ConfigType::LeaderboardCalendar;
    row->Json = _jsonConverter.SerializeObject(calendar);
    row->IsModified = true;
    SaveRow(_table, *row);
    _config.SetCalendar(std::move(calendar));
}
