#include "game/leaderboards/leaderboard_settings.h"

#include "game/storage/config_provider.h"

const LeaderboardGeneralVersionableDef& LeaderboardConfigProvider::General() const {
    static const LeaderboardGeneralVersionableDef none = [] {
        LeaderboardGeneralVersionableDef off;
        off.DeactivateLeaderboards = true;
        return off;
    }();
    const auto* general = _config.GetConfig<LeaderboardGeneralVersionableDef>(ConfigType::LeaderboardGeneral);
    return general ? *general : none;
}

const LeaderboardVersionableCalendarDef& LeaderboardConfigProvider::Calendar() const {
    static const LeaderboardVersionableCalendarDef none;
    const auto* calendar = _config.GetConfig<LeaderboardVersionableCalendarDef>(ConfigType::LeaderboardCalendar);
    return calendar ? *calendar : none;
}
