// Opens the map of the world, once the clouds have parted.
#pragma once
#include "game/scenes/scene_startup.h"

class IUIManager;

class GlobalMapSceneStartup final : public BaseSceneStartup, public ISceneReadyListener {
public:
    GlobalMapSceneStartup(const Loading& loading, IUIManager& uiManager)
        : BaseSceneStartup(SceneType::GlobalMap, loading), _uiManager(uiManager) {}
    bool IsSingleSignalTracked() const override { return true; }
    using BaseSceneStartup::NotifySignal;
    void NotifySignal(const SceneReadySignal& signal) override;

protected:
    void BuildScene() override { Start(); }

private:
    IUIManager& _uiManager;
};
