#include "game/content/download/kitchen_resources_state.h"

#include "engine/device/asset_server.h"

Task<> KitchenResourcesStateProvider::RefreshCache() {
    co_await _server.Start();
    std::map<std::string, bool> resources;
    std::map<KitchenNameType, bool> kitchens;
    for (const auto& [kitchen, references] : _assetsReferencesProvider.GetKitchenAssetReferences()) {
        bool& isLoaded = kitchens[kitchen] = true;
        for (const AssetReference& reference : references) {
            int64_t size = co_await _server.SizeOf(reference.Key());
            resources[reference.Id] = size == 0;
            isLoaded = isLoaded && size == 0;
        }
    }
    _loadedResourcesCache = std::move(resources);
    _loadedKitchensCache = std::move(kitchens);
}

bool KitchenResourcesStateProvider::IsResourcesLoaded(KitchenNameType kitchen) const {
    auto found = _loadedKitchensCache.find(kitchen);
    return found == _loadedKitchensCache.end() || found->second;
}

bool KitchenResourcesStateProvider::IsResourcesLoaded(const AssetReference& assetReference) const {
    auto found = _loadedResourcesCache.find(assetReference.Id);
    return found == _loadedResourcesCache.end() || found->second;
}

KitchenNameType NextDownloadedKitchenProvider::GetNextKitchen() const {
    for (KitchenNameType kitchen : ValuesOf<KitchenNameType>())
        if (!_stateProvider.IsResourcesLoaded(kitchen) &&
            !_assetsReferencesProvider.GetAssetsForKitchen(kitchen).empty())
            return kitchen;
    return KitchenNameType::None;
}
