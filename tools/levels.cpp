// Proves the levels: each is played many times without pictures, by a good player, by a usual one, by a bad one, by
// somebody who does nothing, and the first ones also by a good player who buys no better appliances.
//
//     levels [FIRST [LAST]] [--seeds 20] [--scores]
//
// The table tells how often each of them wins, and at which point of the goal they stand at the end: the middle one of
// the games, in percent. With --scores it tells instead what the first three have reached in each game, from the worst
// to the best: where to set the goal. A level that breaks the rules below ends with "!", and the program with status 1.
#include "engine/base/log.h"
#include "engine/data/temporary_folder.h"
#include "engine/device/application_info.h"
#include "engine/scene/scene.h"
#include "game/level/kitchen_models.h"
#include "tools/playing/level_trial.h"
#include "tools/playing/player_services.h"

#include <array>
#include <cstdio>
#include <sys/mman.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace {

constexpr float Good = 0.9f, Usual = 0.6f, Bad = 0.2f;
const std::array<TrialPlayer, 5> Players = {
    {{.Skill = Good}, {.Skill = Usual}, {.Skill = Bad}, {.Skill = std::nullopt}, {.Skill = Good, .BuysNothing = true}}};
constexpr size_t WithScores = 3; // of them, the first ones
enum Who : size_t { GoodOne, UsualOne, BadOne, IdleOne, ThriftyOne };

struct Wishes {
    int First = 1, Last = 0, Seeds = 20;
    bool WantsScores = false;
};

Wishes ReadWishes(int count, char** words) {
    Wishes wishes;
    int numbers = 0;
    for (int i = 1; i < count; i++) {
        std::string word = words[i];
        if (word == "--scores")
            wishes.WantsScores = true;
        else if (word == "--seeds" && i + 1 < count)
            wishes.Seeds = std::stoi(words[++i]);
        else
            (numbers++ == 0 ? wishes.First : wishes.Last) = std::stoi(word);
    }
    if (wishes.Last == 0 && numbers == 1) wishes.Last = wishes.First;
    if (wishes.Seeds < 1) throw std::runtime_error("a level must be played at least once");
    return wishes;
}

/// What all processes write into.
template <class T>
class SharedList {
public:
    explicit SharedList(size_t count) : _count(count) {
        void* memory = mmap(nullptr, sizeof(T) * count, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
        if (memory == MAP_FAILED) throw std::runtime_error("no memory for the results");
        _items = new (memory) T[count];
    }
    ~SharedList() { munmap(_items, sizeof(T) * _count); }
    SharedList(const SharedList&) = delete;
    SharedList& operator=(const SharedList&) = delete;
    T& operator[](size_t place) { return _items[place]; }

private:
    T* _items;
    size_t _count;
};

/// The services of a new player, in a folder that goes with him.
class PassingPlayer {
public:
    PassingPlayer() {
        ApplicationInfo::SetPlayerFolder(_folder / "");
        _services = StartPlayerServices();
    }
    Container& Services() { return *_services; }

private:
    TemporaryFolder _folder;
    std::unique_ptr<Container> _services;
};

std::vector<KitchenLevelModel> ReadLevels(Wishes& wishes) {
    PassingPlayer player;
    auto& provider = player.Services().Get<IKitchenLevelModelProvider>();
    if (wishes.Last == 0) wishes.Last = provider.LevelsCount();
    std::vector<KitchenLevelModel> levels;
    for (int number = wishes.First; number <= wishes.Last; number++) {
        auto level = provider.GetKitchenLevelModelByNumber(DistrictType::CookingCity, number);
        if (!level) throw std::runtime_error(fmt::format("there is no level {}", number));
        levels.push_back(std::move(*level));
    }
    return levels;
}

class Proof {
public:
    Proof(std::vector<KitchenLevelModel> levels, const Wishes& wishes)
        : _levels(std::move(levels)),
          _seeds(static_cast<size_t>(wishes.Seeds)),
          _players(wishes.WantsScores ? WithScores : Players.size()),
          _trials(_levels.size() * Players.size() * _seeds) {}

    /// On all processors. Each has a process of its own: much in the game is there only once.
    void Play() {
        std::vector<pid_t> processes(std::max(1u, std::thread::hardware_concurrency()));
        for (size_t share = 0; share < processes.size(); share++) {
            processes[share] = fork();
            if (processes[share] == 0) _exit(PlayShare(share, processes.size()));
        }
        for (pid_t process : processes) {
            int status = 0;
            waitpid(process, &status, 0);
            if (status != 0) throw std::runtime_error("not all levels could be played");
        }
    }

    /// Whether all levels are as they should be.
    bool Tell() {
        fmt::print("level  goal          limit          wins at {0}  {1}  {2}  idle  first grades"
                   "   reached at {0}  {1}  {2}\n",
                   Good, Usual, Bad);
        int bad = 0;
        for (size_t level = 0; level < _levels.size(); level++) bad += TellLevel(level) ? 0 : 1;
        fmt::print("{} of {} levels are as they should be\n", static_cast<int>(_levels.size()) - bad, _levels.size());
        return bad == 0;
    }

    /// From the worst game to the best.
    void TellScores() {
        for (size_t level = 0; level < _levels.size(); level++) {
            fmt::print("{} {}\n", _levels[level].LevelNumber, NameOf(_levels[level].PrimaryGoal));
            for (size_t player = 0; player < WithScores; player++)
                fmt::print("{:>5}  {}\n", *Players[player].Skill, fmt::join(ScoresOf(level, player), " "));
        }
    }

private:
    LevelTrial& Trial(size_t level, size_t player, size_t seed) {
        return _trials[(level * Players.size() + player) * _seeds + seed];
    }

    int PlayShare(size_t share, size_t shares) {
        try {
            PassingPlayer passing;
            Stage::Set(std::make_unique<Scene>("Core"));
            SilentLevel silent(passing.Services());
            for (size_t level = share; level < _levels.size(); level += shares)
                for (size_t player = 0; player < _players; player++)
                    for (size_t seed = 0; seed < _seeds; seed++) Play(silent, level, player, seed);
            Stage::Set(nullptr);
            return 0;
        } catch (const std::exception& error) {
            fmt::print(stderr, "{}\n", error.what());
            return 1;
        }
    }

    void Play(SilentLevel& silent, size_t level, size_t player, size_t seed) {
        if (Players[player].BuysNothing && NumberOf(level) > LastLevelWithoutUpgrades) return;
        TrialPlayer who = Players[player];
        who.Seed = seed + 1;
        Trial(level, player, seed) = TryLevel(silent, _levels[level], who);
    }
    int NumberOf(size_t level) const { return std::stoi(_levels[level].LevelNumber); }

    int WinsOf(size_t level, size_t player) {
        int wins = 0;
        for (size_t seed = 0; seed < _seeds; seed++) wins += Trial(level, player, seed).IsWon ? 1 : 0;
        return wins;
    }
    std::vector<int> ScoresOf(size_t level, size_t player) {
        std::vector<int> scores;
        for (size_t seed = 0; seed < _seeds; seed++) {
            const LevelTrial& trial = Trial(level, player, seed);
            scores.push_back(trial.IsLost ? 0 : trial.Reached);
        }
        std::sort(scores.begin(), scores.end());
        return scores;
    }

    bool TellLevel(size_t place) {
        const KitchenLevelModel& level = _levels[place];
        int seeds = static_cast<int>(_seeds);
        std::array<int, Players.size()> wins{};
        for (size_t player = 0; player < Players.size(); player++) wins[player] = WinsOf(place, player);
        bool isRight = 10 * wins[GoodOne] >= 9 * seeds && wins[IdleOne] == 0 &&
                       (NumberOf(place) < FirstHardLevel || 10 * wins[BadOne] <= seeds) &&
                       (NumberOf(place) > LastLevelWithoutUpgrades || 2 * wins[ThriftyOne] >= seeds);
        int goal = std::max(1, Trial(place, 0, 0).Goal);
        auto middle = [&](size_t player) { return 100 * ScoresOf(place, player)[_seeds / 2] / goal; };
        fmt::print("{:>5}  {:<12}  {:<13}  {:>11}  {:>3}  {:>3}  {:>4}  {:>12}   {:>13}%  {:>3}% {:>3}%{}\n",
                   level.LevelNumber, fmt::format("{} {}", goal, NameOf(level.PrimaryGoal)),
                   fmt::format("{} {}", level.Restriction.Parameter, NameOf(level.Restriction.Type)), wins[GoodOne],
                   wins[UsualOne], wins[BadOne], wins[IdleOne],
                   NumberOf(place) > LastLevelWithoutUpgrades ? "" : std::to_string(wins[ThriftyOne]), middle(GoodOne),
                   middle(UsualOne), middle(BadOne), isRight ? "" : "  !");
        return isRight;
    }

    std::vector<KitchenLevelModel> _levels;
    size_t _seeds, _players;
    SharedList<LevelTrial> _trials;
};

} // namespace

int main(int count, char** words) {
    try {
        Log::SetEcho(false);
        Wishes wishes = ReadWishes(count, words);
        Proof proof(ReadLevels(wishes), wishes);
        proof.Play();
        if (wishes.WantsScores)
            proof.TellScores();
        else
            return proof.Tell() ? 0 : 1;
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 2;
    }
    return 0;
}
