// Lets the assets of a scene be loaded, while the load screen tells tips that fit.
#pragma once
#include "engine/base/tasks.h"
#include "game/names/scene_type.h"

class IKitchenResourcesStateProvider;
class ILoadScreenPresenter;
class IResourcesSceneFacade;

class SceneAssetsPreloader final {
public:
    SceneAssetsPreloader(IResourcesSceneFacade& resourcesSceneFacade,
                         IKitchenResourcesStateProvider& kitchenResourcesStateProvider,
                         ILoadScreenPresenter& loadScreenPresenter)
        : _resourcesSceneFacade(resourcesSceneFacade),
          _kitchenResourcesStateProvider(kitchenResourcesStateProvider),
          _loadScreenPresenter(loadScreenPresenter) {}
    Task<> PreloadResources(SceneType sceneType);

private:
    IResourcesSceneFacade& _resourcesSceneFacade;
    IKitchenResourcesStateProvider& _kitchenResourcesStateProvider;
    ILoadScreenPresenter& _loadScreenPresenter;
};
