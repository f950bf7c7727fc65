#include "game/content/loading/resource_configs.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"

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
    for (const SceneResourcesBinding& binding : AllBindings)
        if (binding.SceneType == sceneType) return binding;
    return none;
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
    for (const GameEventResourcesContainer& container : GameEventResourcesContainers)
        if (container.GameEventType == gameEventType) return &container;
    return nullptr;
}

AssetReference GameEventsResourcesConfigAsset::GetWindowTypeBindings(GameEventType gameEventType) const {
    const GameEventResourcesContainer* container = GetResourcesContainerForEvent(gameEventType);
    return container ? container->WindowTypeBindings : AssetReference();
}

AssetReference GameEventsResourcesConfigAsset::GetPrefabTypeBindings(GameEventType gameEventType) const {
    const GameEventResourcesContainer* container = GetResourcesContainerForEvent(gameEventType);
    return container ? container->PrefabTypeBindings : AssetReference();
}
