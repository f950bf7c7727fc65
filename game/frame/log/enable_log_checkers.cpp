#include "game/frame/log/enable_log_checkers.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"

DESCRIBED(KitchenLogEnableSettings)

static const AssetKind<KitchenLogEnableSettings> settingsFiles("config/log");

LogMessageType KitchenLogEnableSettings::MessageType() const {
    LogMessageType all = LogMessageType::None;
    for (LogMessageType one : Categories) all = all | one;
    return all;
}
