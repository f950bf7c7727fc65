#include "game/level/upgrades/upgrade_shop_config.h"

#include "engine/base/describe.h"
#include "game/storage/config_provider.h"

#include <algorithm>

DESCRIBED(UpgradeShopConfig)

const KitchenUpgradeShopModel* UpgradeShopGradeInfoModelProvider::GetKitchenUpgradeShopModel(KitchenNameType kitchen) {
    const auto* config = _config.GetConfig<UpgradeShopConfig>(ConfigType::UpgradeShop);
    if (!config) return nullptr;
    auto found = std::ranges::find(config->UpgradeShopModels, kitchen, &KitchenUpgradeShopModel::Kitchen);
    return found == config->UpgradeShopModels.end() ? nullptr : &*found;
}
