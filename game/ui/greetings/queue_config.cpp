#include "game/ui/greetings/queue_config.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"

DESCRIBED(QueueElement)
DESCRIBED(ShowWindowQueueElement)
DESCRIBED(DialogueWindowQueueElementConfigAsset)
DESCRIBED(TutorialWindowQueueElementConfigAsset)
DESCRIBED(GameEventQueueElementConfigAsset)
DESCRIBED(WindowQueueGroupConfig)

static const AssetKind<WindowQueueGroupConfig> greetingFiles("config/greetings");

std::shared_ptr<WindowQueueElementConfigAsset> MakeQueueElementConfig(int64_t kind) {
    switch (static_cast<QueueElementKind>(kind)) {
    case QueueElementKind::ShowWindow: return std::make_shared<ShowWindowQueueElement>();
    case QueueElementKind::Dialogue: return std::make_shared<DialogueWindowQueueElementConfigAsset>();
    case QueueElementKind::Tutorial: return std::make_shared<TutorialWindowQueueElementConfigAsset>();
    case QueueElementKind::GameEvent: return std::make_shared<GameEventQueueElementConfigAsset>();
    case QueueElementKind::None: return nullptr;
    }
    return nullptr;
}
