#include "game/scenes/scene_assets_preloader.h"

#include "game/content/download/kitchen_resources_state.h"
#include "game/content/loading/scene_resources.h"
#include "game/frame/log/logger.h"

Task<> SceneAssetsPreloader::PreloadResources(SceneType sceneType) {
    try {
        co_await _kitchenResourcesStateProvider.RefreshCache();
    } catch (...) { // the scene must begin all the same
        Logger::LogException(std::current_exception(), "The state of the restaurants' files is not known");
    }
    Task<> load = _resourcesSceneFacade.LoadResources(sceneType, false, {});
    co_await std::move(load);
}
