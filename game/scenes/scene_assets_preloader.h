// Lets the assets of a scene be loaded.
#pragma once
#include "engine/base/tasks.h"
#include "game/names/scene_type.h"

class IKitchenResourcesStateProvider;
class IResourcesSceneFacade;

class ISceneAssetsPreloader {
public:
    virtual ~ISceneAssetsPreloader() = default;
    virtual Task<> PreloadResources(SceneType sceneType) = 0;
};

class SceneAssetsPreloader final : public ISceneAssetsPreloader {
public:
    SceneAssetsPreloader(IResourcesSceneFacade& resourcesSceneFacade,
                         IKitchenResourcesStateProvider& kitchenResourcesStateProvider)
        : _resourcesSceneFacade(resourcesSceneFacade), _kitchenResourcesStateProvider(kitchenResourcesStateProvider) {}
    Task<> PreloadResources(SceneType sceneType) override;

private:
    IResourcesSceneFacade& _resourcesSceneFacade;
    IKitchenResourcesStateProvider& _kitchenResourcesStateProvider;
};
