// The leagues of the leaderboards: the asset "config/leagues".
#pragma once
#include "engine/base/fields.h"
#include "engine/device/assets.h"
#include "game/leaderboards/leaderboard_config.h"

struct LeagueDefinition {
    LeagueType League = LeagueType::None;
    std::string NameKey;
    AssetReference Icon, Back;

    FIELDS(League, NameKey, Icon, Back)
};

struct LeagueConfig {
    std::vector<LeagueDefinition> Leagues;

    /// Null when there is none.
    const LeagueDefinition* GetConfig(LeagueType league) const;
    void Describe(auto& field) { field("Leagues", Leagues); }
};
