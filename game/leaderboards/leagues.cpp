#include "game/leaderboards/leagues.h"

#include "engine/base/describe.h"

DESCRIBED(LeagueDefinition)
DESCRIBED(LeagueConfig)

static const AssetKind<LeagueConfig> leagues("config/leagues");

const LeagueDefinition* LeagueConfig::GetConfig(LeagueType league) const {
    auto found = std::ranges::find(Leagues, league, &LeagueDefinition::League);
    return found == Leagues.end() ? nullptr : &*found;
}
