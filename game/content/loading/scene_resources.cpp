#include "game/content/loading/scene_resources.h"

#include "game/content/loading/resources_scene_loader.h"
#include "game/content/loading/scene_preparers.h"
#include "game/frame/log/logger.h"

#include <algorithm>
#include <set>

ResourcesSceneFacade::ResourcesSceneFacade(const std::vector<BaseResourceScenePreparer*>& preparers,
                                           IResourcesSceneLoader& loader,
                                           ISignalBusFire<SceneResourceLoadSignal>& signalBusFire)
    : _preparers(preparers), _loader(loader), _signalBusFire(signalBusFire) {
    std::set<SceneType> scenes;
    for (const BaseResourceScenePreparer* preparer : preparers)
        if (!scenes.insert(preparer->SceneType()).second)
            throw std::runtime_error("two preparers for the scene " + NameOf(preparer->SceneType()));
}

Task<> ResourcesSceneFacade::LoadResources(SceneType sceneType, bool silentMode, std::function<void()> callback) {
    auto found = std::find_if(_preparers.begin(), _preparers.end(),
                              [&](const auto* preparer) { return preparer->SceneType() == sceneType; });
    if (found == _preparers.end()) {
        Log::Error(Format("Can't find preparer for:{0}", sceneType));
        co_return;
    }
    for (const BaseResourceScenePreparer* preparer : _preparers)
        if (preparer != *found) _loader.ReleaseResources(preparer->GetResourcesProviderType());
    try {
        Task<> load = Load(**found, silentMode);
        co_await std::move(load);
    } catch (...) { // the scene must begin all the same
        Logger::LogException(std::current_exception(), "Loading the assets of " + NameOf(sceneType));
    }
    _signalBusFire.Fire(SceneResourceLoadSignal(sceneType));
    if (callback) callback();
}

Task<> ResourcesSceneFacade::Load(BaseResourceScenePreparer& preparer, bool silentMode) {
    AssetGroups groups = co_await preparer.GetLoadedResources();
    Task<> load = _loader.LoadResources(std::move(groups), silentMode);
    co_await std::move(load);
}
