#include "game/content/config/kitchen_config.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"

DESCRIBED(KitchenConfigAsset)

static const AssetKind<KitchenConfigAsset> kitchen("config/kitchen");
