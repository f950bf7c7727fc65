// Which assets of which restaurants do not ship with the game but are downloaded.
#pragma once
#include "engine/device/assets.h"
#include "game/level/kitchen_name_type.h"

#include <vector>

struct KitchenAssetReferencesConfig {
    ::KitchenNameType KitchenNameType = ::KitchenNameType::None;
    std::vector<AssetReference> AssetReferences;
};

struct RemoteBundlesConfig {
    std::vector<KitchenAssetReferencesConfig> KitchenAssetReferences;
};
