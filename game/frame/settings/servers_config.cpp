#include "game/frame/settings/servers_config.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"

DESCRIBED(ServersConfig)
DESCRIBED(GameUrlsConfigModel)

static const AssetKind<ServersConfig> servers("config/servers");
static const AssetKind<GameUrlsConfigModel> urls("config/urls");
