// Every scene begins the same way: its start-up lets all that the scene needs be loaded, and builds the scene when that
// has been done.
#pragma once
#include "engine/inject/hooks.h"
#include "game/frame/signals/signals.h"

class IPrefabTypeResourcesProvider;
class IWindowPrefabProvider;
class PreloadSceneController;

class BaseSceneStartup : public IInitializable, public ISceneResourceLoadListener {
public:
    /// What loads the assets of a scene.
    struct Loading {
        PreloadSceneController& Scenes;
        IWindowPrefabProvider& Windows;
        IPrefabTypeResourcesProvider& Pieces;
    };
    BaseSceneStartup(SceneType sceneType, const Loading& loading) : _sceneType(sceneType), _loading(loading) {}
    void Initialize() override;
    bool IsSingleSignalTracked() const override { return true; }
    void NotifySignal(const SceneResourceLoadSignal& signal) override;

protected:
    /// All assets of the scene are in memory.
    virtual void BuildScene() = 0;
    void Start();
    PreloadSceneController& PreloadSceneController() const { return _loading.Scenes; }

private:
    SceneType _sceneType;
    Loading _loading;
};
