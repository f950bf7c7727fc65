// What designers decide about the boat races: five documents that can also come from outside, and the asset
// "config/tournament-boats".
#pragma once
#include "engine/base/records.h"
#include "game/frame/basics/versioned_config.h"
#include "game/frame/settings/shipped_config.h"
#include "game/frame/time/event_periods.h"
#include "game/names/level_types.h"
#include "game/names/shop_product.h"
#include "game/tournament_boats/tournament_boat_informers.h"

#include <string>
#include <vector>

class IConfigProvider;

ENUM(TournamentBoatPayableUserType, NotPay = 0, Pay = 1)
ENUM(TournamentBotBranchCondition, LessThanOrEqual = 0, More = 1)
ENUM(TournamentBotPlaceCondition, Forward = 0, Backward = 1)

// ---- Documents

/// When the boats race, and from which level on.
struct TournamentBoatCalendarModel : VersionedConfig {
    int MinLevel = 0;
    std::vector<EventPeriodDate> Calendar;

    FIELDS_AFTER(VersionedConfig, MinLevel, Calendar)
};

/// Who may race against players of one kind.
struct PossibleRivalConfig {
    TournamentBoatUserActivityType Activity{};
    TournamentBoatPayableUserType PayableUser{};
    std::vector<std::string> PossibleBotsId;

    void Describe(auto& field) {
        field("_activity", Activity);
        field("_payableUser", PayableUser);
        field("_possibleBotsId", PossibleBotsId);
    }
};
struct PossibleRivalConfigVersionable : VersionedConfig {
    std::vector<PossibleRivalConfig> AllConfigs;

    void Describe(auto& field) {
        VersionedConfig::Describe(field);
        field("_allConfigs", AllConfigs);
    }
};

struct TournamentBoatActivityTrackLengthDescriptor {
    TournamentBoatUserActivityType ActivityType{};
    int TrackLenght = 0; // the points that end a race

    FIELDS(ActivityType, TrackLenght)
};
struct TournamentBoatLeagueConfigModel {
    TournamentBoatLeagueType LeagueType{};
    std::vector<ShopProduct> FirstPlaceReward, SecondPlaceReward, ThirdPlaceReward;
    std::vector<TournamentBoatActivityTrackLengthDescriptor> TrackLengthDescriptors;

    FIELDS(LeagueType, FirstPlaceReward, SecondPlaceReward, ThirdPlaceReward, TrackLengthDescriptors)
};
struct TournamentBoatLeaguesConfig : VersionedConfig {
    std::vector<TournamentBoatLeagueConfigModel> LeagueConfigModels;

    void Describe(auto& field) {
        VersionedConfig::Describe(field);
        field("_leagueConfigModels", LeagueConfigModels);
    }
};

struct TournamentBoatPointRewardDescriptor {
    LevelDifficulty Difficulty{};
    int Points = 0;

    FIELDS(Difficulty, Points)
};
struct TournamentBoatPointRewardConfig : VersionedConfig {
    std::vector<TournamentBoatPointRewardDescriptor> RewardDescriptors;

    FIELDS_AFTER(VersionedConfig, RewardDescriptors)
};

struct TournamentBotPointPerLvlConfig {
    int Points = 0;
    int Chance = 0; // it counts when a roll from 0 to 99 is not above this; the last one that counts wins

    void Describe(auto& field) {
        field("_points", Points);
        field("_chance", Chance);
    }
};
/// When a rival waits for the player, and for how long.
struct TournamentBotPlaceLogicConfig {
    TournamentBotPlaceCondition PlaceCondition{};
    int DifferencePointsPercent = 0; // of the track
    float AwgPoints = 0;             // that the player wins in a level
    int AwgTimeOnLvlSec = 0;

    void Describe(auto& field) {
        field("_placeCondition", PlaceCondition);
        field("_differencePointsPercent", DifferencePointsPercent);
        field("_awgPoints", AwgPoints);
        field("_awgTimeOnLvlSec", AwgTimeOnLvlSec);
    }
};
struct TournamentBotBranchLogicConfig {
    TournamentBotBranchCondition BranchCondition{};
    std::vector<TournamentBotPlaceLogicConfig> PlaceLogicConfigs;

    void Describe(auto& field) {
        field("_branchCondition", BranchCondition);
        field("_placeLogicConfigs", PlaceLogicConfigs);
    }
};
struct TournamentBotConfig {
    std::string BotId;
    std::string Description;  // for designers
    int TimeForAddPoints = 0; // seconds from one gain to the next
    std::vector<TournamentBotPointPerLvlConfig> PossiblePoints;
    int PointForBranching = 0; // so near to the finish it looks for the player
    std::vector<TournamentBotBranchLogicConfig> LogicConfigs;

    void Describe(auto& field) {
        field("_botId", BotId);
        field("_description", Description);
        field("_timeForAddPoints", TimeForAddPoints);
        field("_possiblePoints", PossiblePoints);
        field("_pointForBranching", PointForBranching);
        field("_logicConfigs", LogicConfigs);
    }
};
struct TournamentBoatGeneralBotDef : IVersionable {
    int Version = 0;
    int MaxBotsCount = 0; // in a race
    std::vector<TournamentBotConfig> PossibleBots;

    bool VersionMoreThan(const IVersionable& other) const override { return Version > other.CurrentVersion(); }
    int CurrentVersion() const override { return Version; }
    void Describe(auto& field) {
        field("_currentVersion", Version);
        field("_maxBotsCount", MaxBotsCount);
        field("_possibleBots", PossibleBots);
    }
};

/// Those that ship with the game: the same files of assets/documents that its database is made of.
template <class T, ConfigType Document>
class ShippedBoatDocument final : public IExportedConfigAsset {
public:
    ShippedBoatDocument() : _document(*ShippedConfig<T>("documents/" + NameOf(Document))) {}
    const IVersionable& GetVersionable() const override { return _document; }
    ConfigType Type() const override { return Document; }
    const T& Content() const { return _document; }

private:
    T _document;
};
using TournamentBoatRivalConfigAsset =
    ShippedBoatDocument<PossibleRivalConfigVersionable, ConfigType::TournamentBoatSelectRival>;
using TournamentBoatLeagueConfigAsset =
    ShippedBoatDocument<TournamentBoatLeaguesConfig, ConfigType::TournamentBoatLeague>;
using TournamentBoatPointRewardConfigAsset =
    ShippedBoatDocument<TournamentBoatPointRewardConfig, ConfigType::TournamentBoatPointsReward>;
using TournamentBoatGeneralBotConfigAsset =
    ShippedBoatDocument<TournamentBoatGeneralBotDef, ConfigType::TournamentBoatBots>;

// ---- Never downloaded

struct TournamentBoatUserActivityDef {
    TournamentBoatUserActivityType ActivityType{};
    int MaxWins = 0; // of a day on which he plays

    FIELDS(ActivityType, MaxWins)
};
/// How players are classed, and what the rivals are called.
struct TournamentBoatConfigAsset {
    int GatherDaysActivity = 7;
    float PayableMoney = 0.1f; // of an average purchase
    int GatherDaysPay = 60;
    std::vector<TournamentBoatUserActivityDef> ActivityDefs; // the least active first
    std::vector<std::string> Avatars;                        // pictures; "baker" is the player
    std::vector<std::string> NickNames;

    FIELDS(GatherDaysActivity, PayableMoney, GatherDaysPay, ActivityDefs, Avatars, NickNames)
};

/// The player's picture. No rival has it.
inline constexpr const char* PlayerBoatAvatar = "baker";

/// So many of them at random, each once. When there are fewer, the rest is empty.
std::vector<std::string> DrawBoatNames(std::vector<std::string> from, size_t count);

// ----

/// Reads the documents. Whatever comes from outside is brought into sound limits here.
class TournamentBoatConfigsInformer final {
public:
    static constexpr int MostPoints = 1'000'000;

    explicit TournamentBoatConfigsInformer(IConfigProvider& configs) : _configs(configs) {}
    /// Null when there is none.
    const TournamentBoatLeagueConfigModel* GetLeaguesConfig(TournamentBoatLeagueType league);
    /// Of a won level.
    int GetPointsByDifficulty(LevelDifficulty difficulty);
    const TournamentBoatCalendarModel* GetCalendarModel();
    const TournamentBoatGeneralBotDef* GetTournamentBoatGeneralBotDef();
    const PossibleRivalConfigVersionable* GetPossibleRivals();
    /// 0 when nobody has said how long it is.
    static int TrackLenght(const TournamentBoatLeagueConfigModel* league, TournamentBoatUserActivityType activity);

private:
    IConfigProvider& _configs;
};
