// Loads what a scene needs before it is built, and then opens the way to it: on the first scene of a run with the Play
// button, later by hiding the load screen. A level waits for Play, too.
#pragma once
#include "engine/base/tasks.h"
#include "game/frame/signals/signals.h"

class IKitchenCoreModelsInformer;
class ILevelController;
class ILoadScreenPresenter;
class ILocalResourcesProvider;
class IProgressProvider;
class SceneAssetsPreloader;
class StartScreen;
struct UIResourcesConfig;

/// How a preload goes.
ENUM(RemoteBundlesProviderState, None = 0, StartPreloadResourcesSceneCore = 9, CompletePreloadResourcesSceneCore = 10,
     StartPreloadResourcesSceneMeta = 11, CompletePreloadResourcesSceneMeta = 12)

struct PreloadServices {
    ILoadScreenPresenter& LoadScreenPresenter;
    ::StartScreen& StartScreen;
    SceneAssetsPreloader& SceneAssetsPreloader;
    const ::UIResourcesConfig& UIResourcesConfig;
    ILocalResourcesProvider& LocalResourcesProvider;
    IProgressProvider& ProgressProvider;
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
};

class PreloadSceneController : public ISceneResourceLoadListener, public Living {
public:
    explicit PreloadSceneController(PreloadServices services);
    /// Goes on by itself.
    void Initialize(SceneType sceneType);
    /// Starts the level as soon as it may be played.
    void InitLevelController(ILevelController& levelController);
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const SceneResourceLoadSignal& signal) override;

protected:
    virtual void OnStateChanged(RemoteBundlesProviderState) {}
    const PreloadServices& Services() const { return _services; }

private:
    static Task<> Preload(PreloadSceneController& controller, SceneType sceneType);
    void OnPlay();

    PreloadServices _services;
    Ref<StartScreen> _startScreen;
    SceneType _sceneType = SceneType::Start;
    bool _startScreenWasShown = false;
    bool _startScreenIsRunning = false;
    ILevelController* _levelController = nullptr; // of the scene that waits for Play
};
