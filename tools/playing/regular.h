// A player who comes back: day after day through the real game, with all its windows. He accepts what greets him, cooks
// some levels as anybody does, and closes the game until the next time.
//
//     Regular player({.Folder = folder / "", .Comes = Habit::Weekends, .Date = DateTime(2026, 12, 28), .Seed = 7});
//     while (player.Date() < DateTime(2027, 12, 28)) {
//         RegularDay day = player.PlayNextDay();
//         Database save(folder / "gamedata.bytes");    // nobody else has it open between two days
//     }
//
// All that he has lies in his folder. So whoever kills the process in the middle of a day lets another one go on from
// that date, with the same folder. A process has one game at a time.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/enumerations.h"
#include "engine/base/random.h"

#include <functional>
#include <string>
#include <vector>

class Hands;

ENUM(Habit, Daily = 0, Weekends = 1, Monthly = 2)

struct RegularOptions {
    std::string Folder; // of the player's own files
    Habit Comes = Habit::Daily;
    DateTime Date{2026, 12, 28}; // he comes for the first time on the next day that suits him
    uint64_t Seed = 1;
    float Skill = 0.6f;
};

/// What he has met, by name: windows and lessons.
struct RegularDay {
    std::vector<std::string> BeforePlay; // since he has started the game
    std::vector<std::string> Later;
    int Tries = 0, Wins = 0;
};

class Regular {
public:
    explicit Regular(RegularOptions options)
        : _options(std::move(options)), _date(_options.Date), _random(_options.Seed) {}
    /// The last day on which he has played.
    const DateTime& Date() const { return _date; }
    /// From the start of the game to its end.
    RegularDay PlayNextDay();
    /// A day in the game that runs.
    RegularDay Play(Hands& hands);
    /// A window or a lesson has come, and he has not touched it yet.
    std::function<void(const std::string& name)> OnMeet;
    /// Again and again while he plays.
    std::function<void()> OnFrame;

private:
    bool ComesToday() const;
    void PlayLevels(Hands& hands, RegularDay& day);
    void GoHome(Hands& hands, RegularDay& day) const;
    void Meet(const std::string& name, RegularDay& day) const;
    /// False when there is none for him.
    bool GoToLevel(Hands& hands, RegularDay& day, bool isForRoad);

    RegularOptions _options;
    DateTime _date;
    Random _random;
    int _level = 0, _tries = 0; // the one that comes next
};
