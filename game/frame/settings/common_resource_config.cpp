#include "game/frame/settings/common_resource_config.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"

DESCRIBED(CommonResourceConfig)

static const AssetKind<CommonResourceConfig> resources("config/common-resources");
