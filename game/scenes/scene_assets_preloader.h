// Lets the assets of a scene be loaded.
#pragma once
#include "engine/base/tasks.h"
#include "game/names/scene_type.h"

class IKitchenResourcesStateProvider;
class IResourcesSceneFacade;

class SceneAssetsPreloader final {
public:
    SceneAssetsPreloader(IResourcesSceneFacade& resourcesSceneFacade,
                         IKitchenResourcesStateProvider& kitchenResourcesStateProvider)
        : _resourcesSceneFacade(resourcesSceneFacade), _kitchenResourcesStateProvider(kitchenResourcesStateProvider) {}
    Task<> PreloadResources(SceneType sceneType);

private:
    IResourcesSceneFacade& _resourcesSceneFacade;
    IKitchenResourcesStateProvider& _kitchenResourcesStateProvider;
};
