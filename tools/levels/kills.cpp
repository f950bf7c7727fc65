#include "tools/levels/kills.h"

#include "engine/data/temporary_folder.h"
#include "tools/levels/processes.h"
#include "tools/playing/killed_player.h"

#include <chrono>

namespace {

struct KilledYear {
    int Kills = 0, Starts = 0, Faults = 0;
};

KilledYear PlayAndKill(size_t player, int kills) {
    constexpr int StartsInDay = 2;
    TemporaryFolder folder;
    KilledPlayer killed({.Folder = folder / "", .Comes = static_cast<Habit>(player % 3), .Seed = player + 1});
    while (killed.Kills() < kills) killed.PlayNextDay(StartsInDay);
    for (const std::string& fault : killed.Faults()) fmt::print("{}\n", fault);
    fmt::print("{}: {} kills until {}\n", player, killed.Kills(), IsoDate(killed.Date()));
    std::fflush(stdout);
    return {killed.Kills(), killed.Starts(), static_cast<int>(killed.Faults().size())};
}

} // namespace

bool TellKills(int count) {
    constexpr int Players = 24;
    KilledYear all;
    for (const KilledYear& one : ShareOut<KilledYear>(Players, [count](ShareOf<KilledYear>& share) {
             while (KilledYear* next = share.Next()) *next = PlayAndKill(share.Place(), count / Players);
         })) {
        all.Kills += one.Kills;
        all.Starts += one.Starts;
        all.Faults += one.Faults;
    }
    fmt::print("{} kills, after {} of them the game was started again: {} faults\n", all.Kills, all.Starts, all.Faults);
    return all.Faults == 0;
}
