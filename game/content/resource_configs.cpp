#include "game/content/resource_configs.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"

#include <algorithm>

DESCRIBED(KitchenResource)
DESCRIBED(ResourcesConfigAsset)

static const AssetKind<ResourcesConfigAsset> resources("config/resources");

namespace {

void AddValid(std::vector<AssetReference>& list, const std::vector<AssetReference>& references) {
    for (const AssetReference& reference : references)
        if (reference) list.push_back(reference);
}

} // namespace

std::vector<AssetReference> GameEventResourcesContainer::References() const {
    std::vector<AssetReference> references;
    AddValid(references, {WindowTypeBindings, PrefabTypeBindings});
    references.insert(references.end(), SceneResources.begin(), SceneResources.end());
    return references;
}

std::vector<SceneType> KitchenModuleResourcesContainer::UsedScene() const {
    std::vector<SceneType> scenes;
    scenes.reserve(AllBindings.size());
    for (const SceneResourcesBinding& binding : AllBindings) scenes.push_back(binding.SceneType);
    return scenes;
}

const SceneResourcesBinding& KitchenModuleResourcesContainer::BindingOf(SceneType sceneType) const {
    static const SceneResourcesBinding none;
    auto found = std::find_if(AllBindings.begin(), AllBindings.end(),
                              [&](const SceneResourcesBinding& binding) { return binding.SceneType == sceneType; });
    return found == AllBindings.end() ? none : *found;
}

std::vector<AssetReference> KitchenModuleResourcesContainer::References(SceneType sceneType) const {
    const SceneResourcesBinding& binding = BindingOf(sceneType);
    std::vector<AssetReference> references;
    AddValid(references, binding.WindowTypeBindings);
    AddValid(references, binding.PrefabTypeBindings);
    AddValid(references, binding.OtherResources);
    return references;
}

std::vector<AssetReference> KitchenModuleResourcesContainer::GetWindowRef(SceneType sceneType) const {
    return BindingOf(sceneType).WindowTypeBindings;
}

std::vector<AssetReference> KitchenModuleResourcesContainer::GetPrefabRef(SceneType sceneType) const {
    return BindingOf(sceneType).PrefabTypeBindings;
}

const GameEventResourcesContainer*
GameEventsResourcesConfigAsset::GetResourcesContainerForEvent(GameEventType gameEventType) const {
    auto found = std::find_if(GameEventResourcesContainers.begin(), GameEventResourcesContainers.end(),
                              [&](const auto& container) { return container.GameEventType == gameEventType; });
    return found == GameEventResourcesContainers.end() ? nullptr : &*found;
}

AssetReference GameEventsResourcesConfigAsset::GetWindowTypeBindings(GameEventType gameEventType) const {
    const GameEventResourcesContainer* container = GetResourcesContainerForEvent(gameEventType);
    return container ? container->WindowTypeBindings : AssetReference();
}

AssetReference GameEventsResourcesConfigAsset::GetPrefabTypeBindings(GameEventType gameEventType) const {
    const GameEventResourcesContainer* container = GetResourcesContainerForEvent(gameEventType);
    return container ? container->PrefabTypeBindings : AssetReference();
}
