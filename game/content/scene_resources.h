// Brings all that a scene needs into memory, and lets go of what only the others needed.
#pragma once
#include "engine/base/tasks.h"
#include "game/frame/scenes/scene_type.h"

#include <functional>

class IResourcesSceneFacade {
public:
    virtual ~IResourcesSceneFacade() = default;
    /// Fires a SceneResourceLoadSignal when everything is there, and then calls back. Silent: shows no progress.
    virtual Task<> LoadResources(SceneType sceneType, bool silentMode, std::function<void()> callback) = 0;
};
