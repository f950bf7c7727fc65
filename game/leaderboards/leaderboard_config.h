// When there are leaderboards, and what their places win: the configuration document LeaderboardGeneral.
#pragma once
#include "engine/base/records.h"
#include "game/frame/basics/versioned_config.h"
#include "game/names/shop_product.h"

#include <vector>

class JsonReader;

ENUM(LeagueType, None = -1, Milk = 0, Flour = 1, Egg = 2, Salad = 3, Fruit = 4, Sauce = 5, Caviar = 6)

struct PlaceRange {
    int X = 0, Y = 0; // the first and the last one

    bool operator==(const PlaceRange&) const = default;
};

struct LeaguePlacementRewardDef {
    PlaceRange Placements{0, 50};
    PlaceRange DynamicRange{0, 15};
    std::vector<ShopProduct> PlacementRewards;
};

struct LeagueRewardsDef {
    ::LeagueType LeagueType = ::LeagueType::None;
    std::vector<LeaguePlacementRewardDef> LeaguePlacementRewardDefs;
};

struct LeaderboardRewardDef {
    std::vector<ShopProduct> QualificationRewards;
    std::vector<LeagueRewardsDef> LeaguesRewards;
};

struct LeaderboardGeneralVersionableDef : VersionedConfig {
    int StartLevel = 0;
    int RequiredPointsQualification = 0;
    bool UseFakeTableMembers = false;
    bool DeactivateLeaderboards = false;
    int DowntimeMinuteAfterTournament = 720;
    ::LeaderboardRewardDef LeaderboardRewardDef; // has a reader of its own

    void Describe(auto& field) {
        field("CurrentVersion", Version, Required);
        field("StartLevel", StartLevel, Required);
        field("RequiredPointsQualification", RequiredPointsQualification, Required);
        field("UseFakeTableMembers", UseFakeTableMembers, Required);
        field("DeactivateLeaderboards", DeactivateLeaderboards, Required);
        field("DowntimeMinuteAfterTournament", DowntimeMinuteAfterTournament, Required);
    }
};

/// Everything in the document must be there.
void AddLeaderboardRewardsReader(JsonReader& reader);
