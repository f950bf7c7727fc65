// When there are leaderboards, and what their places win: the configuration documents LeaderboardGeneral and
// LeaderboardCalendar. Both may come from outside, so what lies out of all bounds is brought within them.
#pragma once
#include "engine/base/records.h"
#include "game/frame/basics/versioned_config.h"
#include "game/frame/time/calendar_times.h"
#include "game/names/shop_product.h"

#include <vector>

ENUM(LeagueType, None = -1, Milk = 0, Flour = 1, Egg = 2, Salad = 3, Fruit = 4, Sauce = 5, Caviar = 6)

/// The first ones get a gift when the season ends.
constexpr int LastRewardedPlace = 10;
inline bool IsRewardedPlace(int place) { return place >= 1 && place <= LastRewardedPlace; }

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

/// Everything in the document must be there.
struct LeaderboardGeneralVersionableDef : VersionedConfig {
    int StartLevel = 0;
    int RequiredPointsQualification = 0;
    bool UseFakeTableMembers = false;
    bool DeactivateLeaderboards = false;
    int DowntimeMinuteAfterTournament = 720;
    ::LeaderboardRewardDef LeaderboardRewardDef; // has a reader of its own

    /// What a place wins in a league; maybe nothing.
    std::vector<ShopProduct> RewardsOf(LeagueType league, int place) const;

    void Describe(auto& field) {
        field("CurrentVersion", Version, Required);
        field("StartLevel", StartLevel, Required);
        field("RequiredPointsQualification", RequiredPointsQualification, Required);
        field("UseFakeTableMembers", UseFakeTableMembers, Required);
        field("DeactivateLeaderboards", DeactivateLeaderboards, Required);
        field("DowntimeMinuteAfterTournament", DowntimeMinuteAfterTournament, Required);
    }
};

/// A season. Both moments are UTC and belong to it.
struct LeaderboardCalendarDateDef {
    UDateTime StartDate, EndDate;

    bool Holds(const DateTime& now) const { return StartDate <= now && now <= EndDate; }
    FIELDS(StartDate, EndDate)
};

/// The seasons follow each other as they stand in the document.
struct LeaderboardVersionableCalendarDef : VersionedConfig {
    std::vector<LeaderboardCalendarDateDef> Dates;

    /// The season that runs now, or null.
    const LeaderboardCalendarDateDef* Running(const DateTime& now) const;
    /// The first one that has not begun before now, or null.
    const LeaderboardCalendarDateDef* Next(const DateTime& now) const;

    void Describe(auto& field) {
        field("CurrentVersion", Version);
        field("_calendarDateDefs", Dates);
    }
};
