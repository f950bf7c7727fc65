#include "engine/data/database.h"
#include "game/level/level_progress.h"
#include "game/level/stage_progress.h"
#include "tests/game/storage/saved_player.h"

struct Progress : SavedPlayer {};

// Old saves have several rows of one level: those of its former stages.
TEST_F(Progress, HasOneLastLevelAlsoInOldSaves) {
    constexpr auto City = DistrictType::CookingCity;
    EXPECT_FALSE(Get<IStageProgressProvider>().LastPlayedLevelStatistics());
    Get<Database>().ExecuteAll(fmt::format(
        "INSERT INTO LevelStatisticsProgressModel (District, LevelNumber, LevelInfo) VALUES (2, 5, {}), (2, 5, {})",
        static_cast<int>(LevelInfo::LastPlayed), static_cast<int>(LevelInfo::LastWon)));
    Restart();
    auto& progress = Get<IStageProgressProvider>();
    ASSERT_TRUE(progress.LastPlayedLevelStatistics());
    EXPECT_EQ(progress.LastPlayedLevelStatistics()->LevelNumber, 5);
    progress.SetLastPlayedStage(City, 6);
    progress.SetLastWonLevel(City, 6);
    for (LevelInfo mark : {LevelInfo::LastPlayed, LevelInfo::LastWon})
        EXPECT_EQ(Ask(fmt::format("SELECT LevelNumber FROM LevelStatisticsProgressModel WHERE LevelInfo & {}",
                                  static_cast<int>(mark))),
                  "6\n");
}

TEST_F(Progress, GoesOnForWhoHadWonTheLastLevelWhenAnUpdateBringsMore) {
    Get<IDistrictLevelProgressProvider>().GetUserProgress(DistrictType::CookingCity).MaxAvailableLevel = 7;
    Get<IDistrictLevelProgressProvider>().Save();
    Get<IStageProgressProvider>().SetLastPlayedStage(DistrictType::CookingCity, 7);
    Restart();
    EXPECT_EQ(Get<IProgressProvider>().MaxAvailableLevel(), 7);
    Get<IStageProgressProvider>().SetLastWonLevel(DistrictType::CookingCity, 7); // no other one follows yet
    for (int start = 0; start < 2; start++) {
        Restart();
        EXPECT_EQ(Get<IProgressProvider>().MaxAvailableLevel(), 8);
    }
}

// A challenge lies beside the levels: who plays one afterwards has still won them all.
TEST_F(Progress, StaysCompleteAfterTheLastLevel) {
    constexpr auto City = DistrictType::CookingCity;
    int last = Get<IProgressProvider>().MaxLevelInDistrict();
    Get<IDistrictLevelProgressProvider>().GetUserProgress(City).MaxAvailableLevel = last;
    Get<IDistrictLevelProgressProvider>().Save();
    EXPECT_TRUE(Get<IProgressProvider>().HasLevelToWin());
    Get<IStageProgressProvider>().SetLastWonLevel(City, last);
    Get<IStageProgressProvider>().SetLastPlayedStage(City, 8);
    for (int start = 0; start < 2; start++) {
        EXPECT_FALSE(Get<IProgressProvider>().HasLevelToWin());
        EXPECT_EQ(Get<IProgressProvider>().LastWonLevel(), last);
        Restart();
    }
}
