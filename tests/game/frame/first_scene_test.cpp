#include "game/scenes/start/first_scene.h"

#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"
#include "engine/device/reachability.h"
#include "game/content/loading/game_event_availability.h"
#include "game/events/cookies/strategy.h"
#include "game/events/game_event_progress.h"
#include "game/events/pictures/scene_startup.h"
#include "game/level/level_progress.h"
#include "game/storage/database_files.h"
#include "game/storage/tables/level_progress_tables.h"
#include "tests/game/heard_log.h"

#include <gtest/gtest.h>

namespace {

/// Everything by which the first scene is chosen.
struct FirstScene : testing::Test,
                    IDatabasePathProvider,
                    IDistrictLevelProgressProvider,
                    IGameEventAvailabilityProvider,
                    ISpecialGameEventSceneDefiner,
                    Reachability {
    TemporaryFolder Folder;
    DistrictLevelProgressModel Progress;
    bool IsPictureAvailable = true, HasPictureChanged = false;
    bool NeedsAlternativeLevels = false;
    bool IsOnline = true;
    bool IsProgressBroken = false;

    std::string GetPath() const override { return Folder / "save.db"; }
    std::string GetBackupPath() const override { return {}; }
    std::string GetBackupPathInInstallationPackage() const override { return {}; }
    DistrictLevelProgressModel& GetUserProgress(DistrictType) override {
        if (IsProgressBroken) throw std::runtime_error("the save cannot be read");
        return Progress;
    }
    void SaveProgress(DistrictLevelProgressModel&) override {}
    void Save() override {}
    bool IsAvailableForRun(GameEventType type, const DateTime&) override {
        return type == GameEventType::PaintPictures && IsPictureAvailable;
    }
    bool IsNeedShowPaintPicture() override { return HasPictureChanged; }
    ::SceneType SceneType() const override { return ::SceneType::AlternativeLevels; }
    bool NeedLoad() override { return NeedsAlternativeLevels; }
    ReachabilityState State() override { return IsOnline ? ReachabilityState::Local : ReachabilityState::None; }

    FirstSceneDefiner ByProgress{*this, *this};
    PicturesFirstScene Pictures{*this, *this};
    StartSceneDefiner Definer{ByProgress, {&Pictures, this}};
};

} // namespace

TEST_F(FirstScene, IsALevelForNewPlayers) {
    Progress.MaxAvailableLevel = 9;
    EXPECT_EQ(Definer.GetSceneType(), SceneType::Core); // no save
    WriteFile(GetPath(), "x");
    EXPECT_EQ(Definer.GetSceneType(), SceneType::Meta);
    Progress.MaxAvailableLevel = 2;
    EXPECT_EQ(Definer.GetSceneType(), SceneType::Meta);
    Progress.MaxAvailableLevel = 1;
    EXPECT_EQ(Definer.GetSceneType(), SceneType::Core);
}

TEST_F(FirstScene, MayBeThatOfAnEvent) {
    NeedsAlternativeLevels = true;
    EXPECT_EQ(Definer.GetSceneType(), SceneType::AlternativeLevels);
    HasPictureChanged = true;
    EXPECT_EQ(Definer.GetSceneType(), SceneType::EventPicture);
    IsOnline = false;
    EXPECT_EQ(Definer.GetSceneType(), SceneType::AlternativeLevels);
    IsOnline = true;
    IsPictureAvailable = NeedsAlternativeLevels = false;
    EXPECT_EQ(Definer.GetSceneType(), SceneType::Core);
}

TEST_F(FirstScene, IsALevelWhenNothingIsKnown) {
    WriteFile(GetPath(), "x");
    IsProgressBroken = true;
    HeardLog log;
    EXPECT_EQ(Definer.GetSceneType(), SceneType::Core);
    EXPECT_EQ(log.Count("the save cannot be read"), 1);
}
