#include "game/leaderboards/cheats.h"

#include "game/frame/time/time_provider.h"
#include "game/leaderboards/leaderboard_settings.h"
#include "game/storage/config_provider.h"

void LeaderboardUpdateCalendarDateDefCheat::TryInsertDate() const {
    DateTime now = TimeProvider::UtcNow();
    if (Config.Calendar().Running(now)) return;
    Documents.ChangeConfig<LeaderboardVersionableCalendarDef>(
        ConfigType::LeaderboardCalendar, [now](LeaderboardVersionableCalendarDef& calendar) {
            calendar.Dates.insert(calendar.Dates.begin(),
                                  {UDateTime(now - TimeSpan::FromHours(1)), UDateTime(now + TimeSpan::FromDays(1))});
        });
}
