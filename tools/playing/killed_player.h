// A player whose game is killed at each moment that changes his save. What each kill leaves must be whole: whatever he
// owns more or less has its reason in the same change. From some of it the game is really started again: it must go on,
// pay what it still owes him, and pay it once.
//
//     KilledPlayer player({.Folder = folder / "", .Comes = Habit::Daily});
//     player.PlayNextDay(20);
//     EXPECT_EQ(player.Faults(), std::vector<std::string>());
#pragma once
#include "game/names/level_types.h"
#include "game/names/window_type.h"
#include "tools/playing/left_saves.h"
#include "tools/playing/regular.h"

class KilledPlayer {
public:
    explicit KilledPlayer(const RegularOptions& options)
        : _folder(options.Folder), _player(options), _random(options.Seed) {}
    /// With so many new starts, at random moments.
    void PlayNextDay(int starts);

    const DateTime& Date() const { return _player.Date(); }
    int Kills() const { return _kills; }
    int Starts() const { return _starts; }
    /// Each with what has changed.
    const std::vector<std::string>& Faults() const { return _faults; }

private:
    void Look(const LeftSave& save, int starts);
    void StartAgain(const std::string& folder, const DateTime& date);

    std::string _folder;
    Regular _player;
    Random _random;
    SavedRows _last;
    /// When a change is saved.
    struct Moment {
        uint64_t Frame = 0;
        WindowType Window{}; // in front
        LevelResultStatus Result{};
    };
    Moment _moment;
    LevelResultStatus _result{};       // at the latest change
    std::optional<uint64_t> _winFrame; // in which a level was won
    int _kills = 0, _starts = 0;
    std::vector<std::string> _faults;

    /// What was left at some moments of the day.
    struct Copy {
        std::string Folder;
        DateTime Date;
    };
    std::vector<Copy> _copies;
    int _seen = 0; // moments of this day
};
