#include "game/content/loading/scene_preparers.h"

#include "game/content/loading/resource_configs.h"
#include "game/frame/log/logger.h"

namespace {

void Combine(AssetGroups& all, const AssetGroups& groups) {
    for (const auto& [type, references] : groups) {
        std::vector<AssetReference>& group = all[type];
        group.insert(group.end(), references.begin(), references.end());
    }
}

/// Those of several composites, in their order.
Task<std::vector<AssetGroups>> Gather(std::vector<IResourcesProviderComposite*> composites) {
    std::vector<AssetGroups> groups;
    groups.reserve(composites.size());
    for (IResourcesProviderComposite* composite : composites)
        groups.push_back(co_await composite->GetAssetReferences());
    co_return groups;
}

} // namespace

Task<AssetGroups> BaseResourceScenePreparer::GetLoadedResources() {
    AssetGroups all;
    std::vector<AssetGroups> own = co_await PrepareResourcesToCombine();
    for (const AssetGroups& groups : own) Combine(all, groups);
    for (IGameSeparatedModuleResourcePreparer* module : _modules) {
        try {
            AssetGroups groups = co_await module->LoadResources(SceneType());
            Combine(all, groups);
        } catch (...) { // the scene must begin all the same
            Logger::LogException(std::current_exception(), "Assets of a part of the game");
        }
    }
    co_return all;
}

Task<std::vector<AssetGroups>> ResourceCoreScenePreparer::PrepareResourcesToCombine() {
    return Gather({&_common, &_core});
}

std::vector<ResourcesProviderType> ResourceMetaScenePreparer::GetResourcesProviderType() const {
    std::vector<ResourcesProviderType> types = _meta.Providers();
    types.insert(types.begin(), ResourcesProviderType::AlternativeLevels);
    return types;
}

Task<std::vector<AssetGroups>> ResourceMetaScenePreparer::PrepareResourcesToCombine() {
    return Gather({&_common, &_meta, &_gameEvents});
}

Task<std::vector<AssetGroups>> GlobalMapResourcesScenePrepare::PrepareResourcesToCombine() {
    std::vector<AssetGroups> groups = co_await Gather({&_common});
    groups.push_back({{ResourcesProviderType::GlobalMap, {_config.GlobalMapWindowAssetReference}}});
    co_return groups;
}
