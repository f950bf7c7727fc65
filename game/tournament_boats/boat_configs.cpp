#include "game/tournament_boats/boat_configs.h"

#include "engine/base/describe.h"
#include "engine/base/random.h"
#include "engine/data/files.h"
#include "engine/data/json.h"
#include "game/storage/config_provider.h"

DESCRIBED(EventPeriodDate)
DESCRIBED(TournamentBoatCalendarModel)
DESCRIBED(PossibleRivalConfigVersionable)
DESCRIBED(TournamentBoatLeaguesConfig)
DESCRIBED(TournamentBoatPointRewardConfig)
DESCRIBED(TournamentBoatGeneralBotDef)
DESCRIBED(TournamentBoatConfigAsset)

namespace {

const AssetKind<TournamentBoatConfigAsset> boatConfig("config/tournament-boats");

template <class T>
std::shared_ptr<const T> ReadDocument(const std::string& path) {
    return FromJson<T>(ReadFile(path), path);
}
const AssetKind<PossibleRivalConfigVersionable> rivalFiles("documents/TournamentBoatSelectRival", ".json",
                                                           &ReadDocument);
const AssetKind<TournamentBoatLeaguesConfig> leagueFiles("documents/TournamentBoatLeague", ".json", &ReadDocument);
const AssetKind<TournamentBoatPointRewardConfig> pointFiles("documents/TournamentBoatPointsReward", ".json",
                                                            &ReadDocument);
const AssetKind<TournamentBoatGeneralBotDef> botFiles("documents/TournamentBoatBots", ".json", &ReadDocument);

/// The element of a list whose member has this value, or null.
template <class List, class Member, class Value>
auto* Find(const List& list, Member member, const Value& value) {
    auto found = std::ranges::find(list, value, member);
    return found == list.end() ? nullptr : &*found;
}

int Limited(int points) { return std::clamp(points, 0, TournamentBoatConfigsInformer::MostPoints); }

} // namespace

std::vector<std::string> DrawBoatNames(std::vector<std::string> from, size_t count) {
    Random::Shared().Shuffle(from);
    from.resize(count);
    return from;
}

const TournamentBoatLeagueConfigModel*
TournamentBoatConfigsInformer::GetLeaguesConfig(TournamentBoatLeagueType league) {
    auto* document = _configs.GetConfig<TournamentBoatLeaguesConfig>(ConfigType::TournamentBoatLeague);
    return document ? Find(document->LeagueConfigModels, &TournamentBoatLeagueConfigModel::LeagueType, league)
                    : nullptr;
}

int TournamentBoatConfigsInformer::TrackLenght(const TournamentBoatLeagueConfigModel* league,
                                               TournamentBoatUserActivityType activity) {
    if (!league) return 0;
    auto* track =
        Find(league->TrackLengthDescriptors, &TournamentBoatActivityTrackLengthDescriptor::ActivityType, activity);
    return track ? Limited(track->TrackLenght) : 0;
}

int TournamentBoatConfigsInformer::GetPointsByDifficulty(LevelDifficulty difficulty) {
    auto* document = _configs.GetConfig<TournamentBoatPointRewardConfig>(ConfigType::TournamentBoatPointsReward);
    if (!document) return 0;
    auto* worth = Find(document->RewardDescriptors, &TournamentBoatPointRewardDescriptor::Difficulty, difficulty);
    return worth ? Limited(worth->Points) : 0;
}

const TournamentBoatCalendarModel* TournamentBoatConfigsInformer::GetCalendarModel() {
    return _configs.GetConfig<TournamentBoatCalendarModel>(ConfigType::TournamentBoatCalendar);
}
const TournamentBoatGeneralBotDef* TournamentBoatConfigsInformer::GetTournamentBoatGeneralBotDef() {
    return _configs.GetConfig<TournamentBoatGeneralBotDef>(ConfigType::TournamentBoatBots);
}
const PossibleRivalConfigVersionable* TournamentBoatConfigsInformer::GetPossibleRivals() {
    return _configs.GetConfig<PossibleRivalConfigVersionable>(ConfigType::TournamentBoatSelectRival);
}
