// Proves the levels, and the challenges beside them: each is played many times without pictures, by a good player, by a
// usual one, by a bad one and by somebody who does nothing, and the first ones also by a good and a usual player who
// buy no better appliances.
//
//     levels [FIRST [LAST]] [--seeds 20] [--scores | --purchases | --chance]
//     levels [FIRST [LAST]] --campaign [--players 40] [--skill 0.6]
//     levels --campaign --days 365 [--skill 0.6]
//     levels --kills 10000                       the same players, whose games are killed at so many moments
//     levels 100001 100025                       those of the long road
//
// The table tells how often each of them wins, how many seconds a good player waits for an order, and at which point of
// the goal they stand at the end: the middle one of the games, in percent. "8+" is the challenge beside level 8. With
// --scores it tells instead what the first three have reached in each game, from the worst to the best: where to set
// the goal. With --purchases it tells which better appliances make a level harder, with --chance which mixtures of them
// do. With --campaign players go through the whole game with what it pays; with --days three of them come every day, at
// weekends and once a month, and meet all that goes on beside the story. Whatever breaks the rules below ends with "!"
// or is told at the end, and the program ends with status 1.
#include "engine/base/log.h"
#include "engine/data/database.h"
#include "game/alternative_levels/chains.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_result.h"
#include "game/level/proof_levels.h"
#include "game/storage/config_provider.h"
#include "game/storage/json_converter.h"
#include "game/storage/tables/level_content_tables.h"
#include "tools/levels/all_trials.h"
#include "tools/levels/campaigns.h"
#include "tools/levels/kills.h"
#include "tools/levels/purchases.h"
#include "tools/levels/year.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <map>
#include <set>

namespace {

constexpr const char* Usage =
    "usage: levels [FIRST [LAST]] [OPTIONS]\nThe first lines of tools/levels.cpp tell all options.";
constexpr float Good = 0.9f, Usual = 0.6f, Bad = 0.2f;
constexpr int FirstAlternativeLevel = 100001;
constexpr float Slow = 0.4f;         // who walks the long road, in the place of the bad one
constexpr float MostIdle = 1 / 6.0f; // of the time, unless visitors come one at a time
enum Who : size_t { GoodOne, UsualOne, BadOne, IdleOne, ThriftyGoodOne, ThriftyUsualOne };
const std::array<TrialPlayer, 6> Players = {{{.Skill = Good},
                                             {.Skill = Usual},
                                             {.Skill = Bad},
                                             {.Skill = std::nullopt},
                                             {.Skill = Good, .BuysNothing = true},
                                             {.Skill = Usual, .BuysNothing = true}}};

struct Wishes {
    int First = 1, Last = 0, Seeds = 0, Players = 40, Days = 0, Kills = 0;
    float Skill = Usual;
    bool WantsScores = false, WantsPurchases = false, WantsChance = false, WantsCampaign = false;
};

Wishes ReadWishes(int count, char** words) {
    Wishes wishes;
    int numbers = 0;
    for (int i = 1; i < count; i++) {
        std::string word = words[i];
        if (word == "--scores")
            wishes.WantsScores = true;
        else if (word == "--purchases")
            wishes.WantsPurchases = true;
        else if (word == "--chance")
            wishes.WantsChance = true;
        else if (word == "--campaign")
            wishes.WantsCampaign = true;
        else if (word == "--seeds" && i + 1 < count)
            wishes.Seeds = std::stoi(words[++i]);
        else if (word == "--kills" && i + 1 < count)
            wishes.Kills = std::stoi(words[++i]);
        else if (word == "--days" && i + 1 < count)
            wishes.Days = std::stoi(words[++i]);
        else if (word == "--players" && i + 1 < count)
            wishes.Players = std::stoi(words[++i]);
        else if (word == "--skill" && i + 1 < count)
            wishes.Skill = std::stof(words[++i]);
        else if (word.find_first_not_of("0123456789") == word.npos)
            (numbers++ == 0 ? wishes.First : wishes.Last) = std::stoi(word);
        else
            throw std::runtime_error(Usage);
    }
    if (wishes.Last == 0 && numbers == 1) wishes.Last = wishes.First;
    if (wishes.Seeds == 0) wishes.Seeds = wishes.First < FirstAlternativeLevel ? 20 : 100; // the road has upper limits
    if (wishes.Seeds < 1) throw std::runtime_error("a level must be played at least once");
    return wishes;
}

std::vector<KitchenLevelModel> ReadAlternatives(Container& services, const Wishes& wishes) {
    std::vector<KitchenLevelModel> levels;
    for (const auto& row : Table<AlternativeKitchenLevelDatabaseModel>(services.Get<Database>())
                               .Where(Column("LevelNumber") >= wishes.First && Column("LevelNumber") <= wishes.Last)
                               .All())
        levels.push_back(
            std::move(*services.Get<IJsonConverter>().Deserialize<KitchenLevelModel>(row->LevelModelJson)));
    std::ranges::sort(levels, {}, &KitchenLevelModel::LevelNumber);
    if (levels.empty()) throw std::runtime_error(fmt::format("there is no level {}", wishes.First));
    return levels;
}

std::vector<KitchenLevelModel> ReadLevels(const Wishes& wishes) {
    PassingPlayer player;
    if (wishes.First >= FirstAlternativeLevel) return ReadAlternatives(player.Services(), wishes);
    auto& provider = player.Services().Get<IKitchenLevelModelProvider>();
    auto& challenges = player.Services().Get<IProofKitchenLevelModelProvider>();
    std::vector<KitchenLevelModel> levels;
    for (int number = wishes.First; number <= (wishes.Last ? wishes.Last : provider.LevelsCount()); number++) {
        auto level = provider.GetKitchenLevelModelByNumber(DistrictType::CookingCity, number);
        if (!level) throw std::runtime_error(fmt::format("there is no level {}", number));
        levels.push_back(std::move(*level));
        if (auto challenge = challenges.GetKitchenLevelModel(number, LevelResultStatus::None))
            levels.push_back(std::move(*challenge));
    }
    return levels;
}

/// Everybody shall come to the first chest of a way.
std::set<std::string> LevelsBeforeFirstChests() {
    PassingPlayer player;
    std::set<std::string> levels;
    auto document = Table<ConfigDatabaseModel>(player.Services().Get<Database>())
                        .Where(Column("ConfigType") == static_cast<int>(ConfigType::AlternativeLevelChains))
                        .First();
    auto chains = player.Services().Get<IJsonConverter>().Deserialize<AlternativeLevelChains>(document->Json);
    for (const AlternativeLevelChainDef& chain : chains->Chains)
        for (size_t i = 0; i < chain.LevelsInStage; i++) levels.insert(chain.LevelChain.at(i).LevelNumber);
    return levels;
}

class Proof {
public:
    Proof(std::vector<KitchenLevelModel> levels, const Wishes& wishes)
        : _levels(std::move(levels)), _seeds(static_cast<size_t>(wishes.Seeds)) {
        std::vector<PlannedTrial> plan;
        for (size_t level = 0; level < _levels.size(); level++)
            for (size_t player = 0; player < PlayersOf(level); player++)
                for (size_t seed = 1; seed <= _seeds; seed++) {
                    plan.push_back({level, Players[player]});
                    plan.back().Player.Seed = seed;
                    plan.back().Player.Skill = SkillOf(player);
                }
        std::vector<LevelTrial> played = PlayAll(_levels, plan);
        auto next = played.begin();
        for (size_t level = 0; level < _levels.size(); level++)
            for (size_t player = 0; player < PlayersOf(level); player++, next += static_cast<long>(_seeds))
                _trials[{level, player}] = {next, next + static_cast<long>(_seeds)};
    }

    /// Whether all levels are as they should be.
    bool Tell() const {
        fmt::print("level  goal          limit          wins at {0}  {1}  {2}  idle  first grades {0}  {1}"
                   "   without an order   reached at {0}  {1}  {2}\n",
                   Good, Usual, *SkillOf(BadOne));
        int bad = 0;
        for (size_t level = 0; level < _levels.size(); level++) bad += TellLevel(level) ? 0 : 1;
        fmt::print("{} of {} levels are as they should be\n", static_cast<int>(_levels.size()) - bad, _levels.size());
        return bad == 0;
    }

    /// From the worst game to the best.
    void TellScores() const {
        for (size_t level = 0; level < _levels.size(); level++) {
            fmt::print("{} {}\n", NameOfLevel(level), NameOf(_levels[level].PrimaryGoal));
            for (size_t player = 0; player < PlayersOf(level); player++)
                if (auto skill = SkillOf(player))
                    fmt::print("{:>5} {:<13} {}\n", *skill, Players[player].BuysNothing ? "first grades" : "",
                               fmt::join(ScoresOf(level, player), " "));
        }
    }

private:
    int NumberOf(size_t level) const { return std::stoi(_levels[level].LevelNumber); }
    bool IsEarly(size_t level) const { return NumberOf(level) <= LastLevelWithoutUpgrades; }
    /// Later, nobody gets far without better appliances.
    size_t PlayersOf(size_t level) const { return IsEarly(level) ? Players.size() : ThriftyGoodOne; }
    bool IsAlternative(size_t level) const { return _levels[level].LevelType == LevelType::Alternative; }
    std::optional<float> SkillOf(size_t player) const {
        return player == BadOne && IsAlternative(0) ? Slow : Players[player].Skill;
    }
    bool IsChallenge(size_t level) const { return _levels[level].LevelType == LevelType::Proof; }
    std::string NameOfLevel(size_t level) const { return _levels[level].LevelNumber + (IsChallenge(level) ? "+" : ""); }

    /// 0 for a player who has not tried it.
    int WinsOf(size_t level, size_t player) const {
        auto trials = _trials.find({level, player});
        if (trials == _trials.end()) return 0;
        return static_cast<int>(std::count_if(trials->second.begin(), trials->second.end(),
                                              [](const LevelTrial& trial) { return trial.IsWon; }));
    }
    /// One number of each game, from the lowest to the highest.
    template <class Get>
    auto Sorted(size_t level, size_t player, Get get) const {
        std::vector<decltype(get(LevelTrial()))> all;
        for (const LevelTrial& trial : _trials.at({level, player})) all.push_back(get(trial));
        std::sort(all.begin(), all.end());
        return all;
    }
    std::vector<int> ScoresOf(size_t level, size_t player) const {
        return Sorted(level, player, [](const LevelTrial& trial) { return trial.IsLost ? 0 : trial.Reached; });
    }

    using Wins = std::array<int, Players.size()>;
    /// These are shares of all games.
    bool IsBetween(int won, double fewest, double most = 1) const {
        return won >= fewest * static_cast<double>(_seeds) && won <= most * static_cast<double>(_seeds);
    }

    /// With the appliances that a level was planned with. Players who have saved own better ones, and those who have
    /// lost use boosters: "--campaign" tells how often a level is really tried.
    bool IsRightInStory(size_t level, const Wins& wins) const {
        bool isHard = _levels[level].Difficulty != LevelDifficulty::Normal;
        double usual = isHard ? 0.2 : 0.6;
        // A challenge may be lost: the story goes on all the same.
        if (IsEarly(level) && !IsChallenge(level) && !IsBetween(wins[ThriftyUsualOne], usual)) return false;
        if (!isHard)
            return IsBetween(wins[GoodOne], 0.9) && IsBetween(wins[UsualOne], usual) && IsBetween(wins[BadOne], 0.3);
        return IsBetween(wins[GoodOne], 0.7) && IsBetween(wins[UsualOne], usual, IsEarly(level) ? 1 : 0.9);
    }

    /// Behind the first chest, whoever loses has to win up to four levels again. So they are hard, and boosters help.
    bool IsRightOnRoad(size_t level, const Wins& wins) const {
        if (_beforeFirstChests.contains(_levels[level].LevelNumber))
            return IsBetween(wins[UsualOne], 0.7) && IsBetween(wins[BadOne], 0.4);
        return IsBetween(wins[GoodOne], 0.45, 0.95) && IsBetween(wins[UsualOne], 0.25, 0.55) &&
               IsBetween(wins[BadOne], 0, 0.3);
    }

    bool TellLevel(size_t place) const {
        const KitchenLevelModel& level = _levels[place];
        Wins wins{};
        for (size_t player = 0; player < Players.size(); player++) wins[player] = WinsOf(place, player);
        float idle = Sorted(place, GoodOne, [](const LevelTrial& trial) { return trial.Idle; })[_seeds / 2];
        float seconds = Sorted(place, GoodOne, [](const LevelTrial& trial) { return trial.Seconds; })[_seeds / 2];
        bool isEarly = IsEarly(place);
        bool isQuiet = idle > MostIdle * seconds && level.SoloVisitorsCount == 0;
        bool isRight = wins[IdleOne] == 0 &&
                       (IsAlternative(place) ? IsRightOnRoad(place, wins) : IsRightInStory(place, wins) && !isQuiet);
        int goal = std::max(1, _trials.at({place, GoodOne}).front().Goal);
        auto middle = [&](size_t player) { return 100 * ScoresOf(place, player)[_seeds / 2] / goal; };
        fmt::print("{:>5}  {:<12}  {:<13}  {:>11}  {:>3}  {:>3}  {:>4}  {:>16}  {:>3}   {:>7.0f} of {:>3.0f} s   "
                   "{:>13}%  {:>3}% {:>3}%{}\n",
                   NameOfLevel(place), fmt::format("{} {}", goal, NameOf(level.PrimaryGoal)),
                   fmt::format("{} {}", level.Restriction.Parameter, NameOf(level.Restriction.Type)), wins[GoodOne],
                   wins[UsualOne], wins[BadOne], wins[IdleOne], isEarly ? std::to_string(wins[ThriftyGoodOne]) : "",
                   isEarly ? std::to_string(wins[ThriftyUsualOne]) : "", idle, seconds, middle(GoodOne),
                   middle(UsualOne), middle(BadOne), isRight ? "" : "  !");
        return isRight;
    }

    std::vector<KitchenLevelModel> _levels;
    std::set<std::string> _beforeFirstChests = LevelsBeforeFirstChests();
    size_t _seeds;
    std::map<std::pair<size_t, size_t>, std::vector<LevelTrial>> _trials; // by level and player
};

} // namespace

int main(int count, char** words) {
    setenv("TZ", "UTC", 1); // whoever plays meets the same events at the same hour
    try {
        Log::SetEcho(false);
        Wishes wishes = ReadWishes(count, words);
        if (wishes.Kills > 0) return TellKills(wishes.Kills) ? 0 : 1;
        if (wishes.WantsCampaign && wishes.Days > 0) return TellYear(wishes.Days, wishes.Skill) ? 0 : 1;
        if (wishes.WantsCampaign)
            return TellCampaigns({wishes.First, wishes.Last, wishes.Players, wishes.Skill}) ? 0 : 1;
        std::vector<KitchenLevelModel> levels = ReadLevels(wishes);
        if (wishes.WantsPurchases) return TellPurchases(levels, wishes.Seeds) ? 0 : 1;
        if (wishes.WantsChance) return TellDrawnPurchases(levels, wishes.Seeds) ? 0 : 1;
        Proof proof(std::move(levels), wishes);
        if (!wishes.WantsScores) return proof.Tell() ? 0 : 1;
        proof.TellScores();
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 2;
    }
    return 0;
}
