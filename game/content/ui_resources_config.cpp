#include "game/content/ui_resources_config.h"

#include "engine/base/describe.h"

DESCRIBED(KitchenResource)
DESCRIBED(UIResourcesConfig)

static const AssetKind<UIResourcesConfig> resourceFiles("config/ui-resources");
