// A player who walks the long road, as far as a test wants him to.
#pragma once
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/status.h"
#include "game/content/config/what_is_played.h"
#include "game/level/level_parameters.h"
#include "game/level/level_progress.h"
#include "tests/game/stopped_level.h"

struct WalkedRoad : StoppedLevel {
    static constexpr int FirstLevel = 33; // of the story, for whom the road is open

    static AlternativeLevelProgressApplicator& Progress() { return Get<AlternativeLevelProgressApplicator>(); }
    static int StoryLevel() { return Get<IProgressProvider>().MaxAvailableLevel(); }

    /// From a level, through the town, with so many levels of the road won already.
    void EnterRoad(int won) {
        EnterTown();
        Get<AlternativeLevelsModuleInitialisation>().LoadCurrentChainAfterShowStartScreen();
        Progress().ActivateAlternativeLevelsEvent(); // he has been there
        for (int i = Progress().CurrentIndex(); i < won; i++) {
            Progress().MoveNextLevel();
            if (Progress().CanGiveCurrentReward()) Progress().GiveUserCurrentReward();
        }
        Get<ILoadScreenPresenter>().LoadScene(SceneType::AlternativeLevels, KitchenNameType::None);
        ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::AlternativeLevels && !Seen("LoadScreen"); }));
    }
    void PlayNext() {
        Get<ILoadScreenPresenter>().LoadScene(SceneType::Core, KitchenNameType::None);
        SeeLevelBegin();
    }
    /// At the fourth level of the second stage, which is lost.
    void LoseFarFromTheFlag() {
        BeginToPlay();
        EnterLevel(FirstLevel);
        EnterRoad(8);
        PlayNext();
        Stop(TimeIsUp);
        SeeOffer();
        LeaveOffer("AlternativeLevelSaveProgressWindow");
    }
    /// And see what follows.
    void LeaveOffer(const char* next) {
        ASSERT_TRUE(PassUntil([next] {
            if (Seen("Restriction/Panel")) Tap("Buttons/Leave"); // Roger may have a word to say first
            return Seen(next) != nullptr;
        }));
        Pass(1);
    }
    /// As far as he is somewhere.
    void RestartAndPlay() {
        Restart();
        PressPlay();
    }
    void SeeRoad() {
        ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::AlternativeLevels && !Seen("LoadScreen"); }));
    }
    static int Place() { return Progress().CurrentIndex(); }
    static int NextLevel() {
        return Get<IKitchenCoreModelsInformer>().LevelParametersProvider().TitleLevelNumber() - 1;
    }
};
