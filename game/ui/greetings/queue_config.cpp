#include "game/ui/greetings/queue_config.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"

DESCRIBED(QueueElement)
DESCRIBED(GameEventScenario)
DESCRIBED(WindowQueueGroupConfig)

static const AssetKind<WindowQueueGroupConfig> greetingFiles("config/greetings");
