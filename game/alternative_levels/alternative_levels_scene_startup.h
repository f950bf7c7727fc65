// Begins the scene of the long road, in one of three ways: the first look at a new road, a reward that waits, or the
// place where the player stands.
#pragma once
#include "game/scenes/scene_startup.h"

class AltLevelSceneController;
class AlternativeLevelProgressApplicator;
class AlternativeLevelScrollCameraAnimation;
class ISoundProvider;
class IStartScreenController;
class IUIManager;

class AlternativeLevelsSceneStartup final : public BaseSceneStartup, public ISceneReadyListener, public Living {
public:
    struct Services {
        IUIManager& UIManager;
        IStartScreenController& StartScreenController;
        AltLevelSceneController& Path;
        AlternativeLevelScrollCameraAnimation& FirstLook;
        AlternativeLevelProgressApplicator& Progress;
        ISoundProvider& Sound;
    };
    AlternativeLevelsSceneStartup(const Loading& loading, const Services& services)
        : BaseSceneStartup(SceneType::AlternativeLevels, loading), _services(services) {}
    bool IsSingleSignalTracked() const override { return false; }
    using BaseSceneStartup::NotifySignal;
    void NotifySignal(const SceneReadySignal& signal) override;

protected:
    void BuildScene() override;

private:
    void Execute();
    void ExecuteDefaultBehaviour();
    void ExecuteRewardBehaviour();
    void OpenWindows();

    Services _services;
};
