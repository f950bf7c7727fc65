#include "game/frame/basics/autoload_config.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"

DESCRIBED(BaseLevelInfoModel)
DESCRIBED(AutoloadConfigAsset)

static const AssetKind<AutoloadConfigAsset> autoloadFiles("config/autoload");
