// Brings all that a scene needs into memory, and lets go of what only the others needed.
#pragma once
#include "engine/base/tasks.h"
#include "game/frame/signals/signals.h"
#include "game/names/scene_type.h"

#include <functional>

class BaseResourceScenePreparer;
class IResourcesSceneLoader;

class IResourcesSceneFacade {
public:
    virtual ~IResourcesSceneFacade() = default;
    /// Fires a SceneResourceLoadSignal when everything is there, and then calls back. Silent: shows no progress.
    virtual Task<> LoadResources(SceneType sceneType, bool silentMode, std::function<void()> callback) = 0;
};

class ResourcesSceneFacade final : public IResourcesSceneFacade {
public:
    ResourcesSceneFacade(const std::vector<BaseResourceScenePreparer*>& preparers, IResourcesSceneLoader& loader,
                         ISignalBusFire<SceneResourceLoadSignal>& signalBusFire);
    Task<> LoadResources(SceneType sceneType, bool silentMode, std::function<void()> callback) override;

private:
    Task<> Load(BaseResourceScenePreparer& preparer, bool silentMode);

    std::vector<BaseResourceScenePreparer*> _preparers; // one for each scene
    IResourcesSceneLoader& _loader;
    ISignalBusFire<SceneResourceLoadSignal>& _signalBusFire;
};
