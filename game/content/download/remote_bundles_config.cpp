#include "game/content/download/remote_bundles_config.h"

#include "engine/base/describe.h"

DESCRIBED(RemoteBundlesConfig)

static const AssetKind<RemoteBundlesConfig> bundles("config/remote-bundles");

RemoteBundlesAssetReferencesProvider::RemoteBundlesAssetReferencesProvider(const RemoteBundlesConfig& config) {
    for (const KitchenAssetReferencesConfig& kitchen : config.KitchenAssetReferences) {
        if (_assets.Contains(kitchen.KitchenNameType))
            throw std::runtime_error("config/remote-bundles names twice " + NameOf(kitchen.KitchenNameType));
        _assets[kitchen.KitchenNameType] = kitchen.AssetReferences;
    }
}

std::vector<AssetReference> RemoteBundlesAssetReferencesProvider::GetAssetsForKitchen(KitchenNameType kitchen) const {
    const std::vector<AssetReference>* assets = _assets.Find(kitchen);
    return assets ? *assets : std::vector<AssetReference>();
}
