// Days of a player, with all that goes on beside the story, in a game that is killed at each of its saves. "levels
// --kills" does the same for whole years.
#include "engine/data/temporary_folder.h"
#include "tools/playing/killed_player.h"

#include <gtest/gtest.h>

TEST(KilledDays, LeaveASaveFromWhichEverybodyGoesOn) {
    constexpr int Kills = 300, StartsInDay = 1;
    TemporaryFolder folder;
    KilledPlayer player({.Folder = folder / "", .Comes = Habit::Monthly}); // and plays long
    while (player.Kills() < Kills) player.PlayNextDay(StartsInDay);
    EXPECT_EQ(player.Faults(), std::vector<std::string>());
    EXPECT_GT(player.Starts(), 0);
}
