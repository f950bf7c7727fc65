#include "game/frame/start/first_scene.h"

#include "engine/data/files.h"
#include "engine/device/reachability.h"
#include "game/events/game_event_availability.h"
#include "game/events/game_event_progress.h"
#include "game/frame/null_forms/storage.h"
#include "game/level/level_progress.h"
#include "tests/engine/data/temporary_folder.h"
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
    DistrictLevelProgressModel Progress{1};
    NullUserGameDataProvider UserData;
    bool IsPictureAvailable = true;
    bool NeedsAlternativeLevels = false;
    bool IsOnline = true;
    bool IsProgressBroken = false;

    std::string GetPath() const override { return Folder / "save.db"; }
    const DistrictLevelProgressModel& GetUserProgress(DistrictType) override {
        if (IsProgressBroken) throw std::runtime_error("the save cannot be read");
        return Progress;
    }
    bool IsAvailableForRun(GameEventType type, const DateTime&) override {
        return type == GameEventType::PaintPictures && IsPictureAvailable;
    }
    ::SceneType SceneType() const override { return ::SceneType::AlternativeLevels; }
    bool NeedLoad() override { return NeedsAlternativeLevels; }
    ReachabilityState State() override { return IsOnline ? ReachabilityState::Local : ReachabilityState::None; }

    FirstSceneDefiner ByProgress{*this, *this};
    StartSceneDefiner Definer{ByProgress, UserData, *this, {this}, *this};

    void BeginPicture() {
        auto picture = std::make_unique<PictureGameEventProgressModel>();
        picture->NeedLoadSceneFirst = true;
        auto& events = static_cast<IUserGameDataProvider&>(UserData).GetUserData<GameEventsDataModel>(
            UserDataType::GameEventDataModel);
        events.CurrentGameEvents.push_back(std::make_unique<BaseGameEventProgressModel>());
        events.CurrentGameEvents.push_back(std::move(picture));
    }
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
    BeginPicture();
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
