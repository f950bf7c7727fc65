#include "game/leaderboards/leaderboard_config.h"

#include "engine/base/describe.h"
#include "engine/data/json.h"

DESCRIBED(LeaderboardGeneralVersionableDef)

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

void AddLeaderboardRewardsReader(JsonReader& jsonReader) {
    jsonReader.Add<LeaderboardGeneralVersionableDef>(
        [](const JsonReader& reader, const JsonValue& json, LeaderboardGeneralVersionableDef& config) {
            if (!json.Is(JsonKind::Object)) return false;
            reader.ReadMembers(json, FieldsOf<LeaderboardGeneralVersionableDef>(), &config);
            config.LeaderboardRewardDef = ReadRewardDef(json.Member("LeaderboardRewardDef"));
            return true;
        });
}
