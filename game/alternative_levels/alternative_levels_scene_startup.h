// Begins the scene of the alternative levels.
#pragma once
#include "game/scenes/scene_startup.h"

class AlternativeLevelsSceneStartup final : public BaseSceneStartup {
public:
    AlternativeLevelsSceneStartup(IPreloadSceneController& preloadSceneController,
                                  IWindowPrefabProvider& windowPrefabProvider,
                                  IPrefabTypeResourcesProvider& prefabTypeResourcesProvider)
        : BaseSceneStartup(SceneType::AlternativeLevels, preloadSceneController, windowPrefabProvider,
                           prefabTypeResourcesProvider) {}

protected:
    void BuildScene() override { Start(); }
};
