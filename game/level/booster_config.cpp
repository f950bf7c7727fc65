#include "game/level/booster_config.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"

DESCRIBED(BoosterConfigAsset)

static const AssetKind<BoosterConfigAsset> boosters("config/boosters");

const BoosterConfig* BoosterConfigDecorator::GetConfig(KitchenBoosterType type) const {
    for (const BoosterConfig& config : _configs)
        if (config.Type == type) return &config;
    return nullptr;
}
