#include "game/frame/settings/main_config.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"

DESCRIBED(MainConfig)

static const AssetKind<MainConfig> mainConfig("config/main");
