// Every scene begins the same way: its start-up lets all that the scene needs be loaded, and builds the scene when that
// has been done.
#pragma once
#include "engine/inject/hooks.h"
#include "game/frame/signals/signals.h"

class IPreloadSceneController;
class IPrefabTypeResourcesProvider;
class IWindowPrefabProvider;

class BaseSceneStartup : public IInitializable, public ISceneResourceLoadListener {
public:
    BaseSceneStartup(SceneType sceneType, IPreloadSceneController& preloadSceneController,
                     IWindowPrefabProvider& windowPrefabProvider,
                     IPrefabTypeResourcesProvider& prefabTypeResourcesProvider)
        : _sceneType(sceneType),
          _preloadSceneController(preloadSceneController),
          _windowPrefabProvider(windowPrefabProvider),
          _prefabTypeResourcesProvider(prefabTypeResourcesProvider) {}
    void Initialize() override;
    bool IsSingleSignalTracked() const override { return true; }
    void NotifySignal(const SceneResourceLoadSignal& signal) override;

protected:
    /// All assets of the scene are in memory.
    virtual void BuildScene() = 0;
    void Start();

    IPreloadSceneController& PreloadSceneController() const { return _preloadSceneController; }

private:
    SceneType _sceneType;
    IPreloadSceneController& _preloadSceneController;
    IWindowPrefabProvider& _windowPrefabProvider;
    IPrefabTypeResourcesProvider& _prefabTypeResourcesProvider;
};
