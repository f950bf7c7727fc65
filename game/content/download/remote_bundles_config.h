// Which assets of which restaurants do not ship with the game but are downloaded: the asset "config/remote-bundles". A
// restaurant that it does not name is always there.
#pragma once
#include "engine/base/fields.h"
#include "engine/base/ordered_map.h"
#include "engine/device/assets.h"
#include "game/names/kitchen_name_type.h"

#include <vector>

struct KitchenAssetReferencesConfig {
    ::KitchenNameType KitchenNameType = ::KitchenNameType::None;
    std::vector<AssetReference> AssetReferences;

    FIELDS(KitchenNameType, AssetReferences)
};

struct RemoteBundlesConfig {
    std::vector<KitchenAssetReferencesConfig> KitchenAssetReferences;

    void Describe(auto& field) { field("KitchenAssetReferences", KitchenAssetReferences); }
};

using KitchenAssets = OrderedMap<KitchenNameType, std::vector<AssetReference>>;

class IRemoteBundlesAssetsReferencesProvider {
public:
    virtual ~IRemoteBundlesAssetsReferencesProvider() = default;
    virtual const KitchenAssets& GetKitchenAssetReferences() const = 0;
    /// Empty for a restaurant that ships with the game.
    virtual std::vector<AssetReference> GetAssetsForKitchen(KitchenNameType kitchen) const = 0;
};

class RemoteBundlesAssetReferencesProvider final : public IRemoteBundlesAssetsReferencesProvider {
public:
    explicit RemoteBundlesAssetReferencesProvider(const RemoteBundlesConfig& config);
    const KitchenAssets& GetKitchenAssetReferences() const override { return _assets; }
    std::vector<AssetReference> GetAssetsForKitchen(KitchenNameType kitchen) const override;

private:
    KitchenAssets _assets;
};
