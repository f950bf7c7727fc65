#include "game/leaderboards/leaderboard_config.h"

#include "engine/base/describe.h"
#include "engine/data/json.h"
#include "game/storage/json_converter.h"

DESCRIBED(LeaderboardGeneralVersionableDef)
DESCRIBED(LeaderboardVersionableCalendarDef)

namespace {

JsonValue ListOf(const JsonValue& object, std::string_view member) {
    JsonValue list = object.Member(member);
    list.Expect(JsonKind::List);
    return list;
}

PlaceRange ReadRange(const JsonValue& json) { return {json.Member("x").AsInt(), json.Member("y").AsInt()}; }

/// Rewards are counted in pieces, whatever else may stand there.
std::vector<ShopProduct> ReadRewards(const JsonValue& list) {
    std::vector<ShopProduct> rewards;
    for (JsonValue reward : list) {
        auto type = static_cast<ShopProductType>(reward.Member("Type").AsInt());
        rewards.push_back({type, reward.Member("Count").AsInt()});
    }
    return rewards;
}

LeaguePlacementRewardDef ReadPlacement(const JsonValue& json) {
    LeaguePlacementRewardDef placement;
    placement.Placements = ReadRange(json.Member("Placements"));
    ReadRange(json.Member("DynamicRange")); // must be there, but Min and Max hold
    placement.DynamicRange = {json.Member("Min").AsInt(), json.Member("Max").AsInt()};
    placement.PlacementRewards = ReadRewards(ListOf(json, "PlacementRewards"));
    return placement;
}

LeaderboardRewardDef ReadRewardDef(const JsonValue& json) {
    LeaderboardRewardDef all;
    all.QualificationRewards = ReadRewards(ListOf(json, "QualificationRewards"));
    for (JsonValue league : ListOf(json, "LeaguesRewards")) {
        LeagueRewardsDef& rewards = all.LeaguesRewards.emplace_back();
        rewards.LeagueType = static_cast<LeagueType>(league.Member("LeagueType").AsInt());
        for (JsonValue placement : ListOf(league, "LeaguePlacementRewardDefs"))
            rewards.LeaguePlacementRewardDefs.push_back(ReadPlacement(placement));
    }
    return all;
}

} // namespace

std::vector<ShopProduct> LeaderboardGeneralVersionableDef::RewardsOf(LeagueType league, int place) const {
    for (const LeagueRewardsDef& rewards : LeaderboardRewardDef.LeaguesRewards)
        if (rewards.LeagueType == league)
            for (const LeaguePlacementRewardDef& placement : rewards.LeaguePlacementRewardDefs)
                if (placement.Placements.X <= place && place <= placement.Placements.Y)
                    return placement.PlacementRewards;
    return {};
}

const LeaderboardCalendarDateDef* LeaderboardVersionableCalendarDef::Running(const DateTime& now) const {
    auto season = std::ranges::find_if(Dates, [&](const auto& one) { return one.Holds(now); });
    return season == Dates.end() ? nullptr : &*season;
}

const LeaderboardCalendarDateDef* LeaderboardVersionableCalendarDef::Next(const DateTime& now) const {
    auto season = std::ranges::find_if(Dates, [&](const auto& one) { return one.StartDate >= now; });
    return season == Dates.end() ? nullptr : &*season;
}

static const StoredReader reader([](JsonReader& jsonReader) {
    jsonReader.Add<LeaderboardGeneralVersionableDef>(
        [](const JsonReader& reader, const JsonValue& json, LeaderboardGeneralVersionableDef& config) {
            if (!json.Is(JsonKind::Object)) return false;
            reader.ReadMembers(json, FieldsOf<LeaderboardGeneralVersionableDef>(), &config);
            constexpr int MostPoints = 1'000'000, MostMinutes = 7 * 24 * 60;
            config.StartLevel = std::max(config.StartLevel, 1);
            config.RequiredPointsQualification = std::clamp(config.RequiredPointsQualification, 1, MostPoints);
            config.DowntimeMinuteAfterTournament = std::clamp(config.DowntimeMinuteAfterTournament, 0, MostMinutes);
            config.LeaderboardRewardDef = ReadRewardDef(json.Member("LeaderboardRewardDef"));
            return true;
        });
    jsonReader.Add<LeaderboardVersionableCalendarDef>(
        [](const JsonReader& reader, const JsonValue& json, LeaderboardVersionableCalendarDef& calendar) {
            if (!json.Is(JsonKind::Object)) return false;
            reader.ReadMembers(json, FieldsOf<LeaderboardVersionableCalendarDef>(), &calendar);
            std::erase_if(calendar.Dates, [](const auto& season) {
                return DateTime(season.StartDate).IsNone() || season.EndDate <= season.StartDate;
            });
            return true;
        });
});
