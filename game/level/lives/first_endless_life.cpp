#include "game/level/lives/first_endless_life.h"

#include "engine/device/assets.h"
#include "game/frame/log/logger.h"
#include "game/level/level_progress.h"
#include "game/storage/user_data.h"

DESCRIBED(EndlessLifeConfig)

static const AssetKind<EndlessLifeConfig> endlessLife("config/endless-life");

bool EndlessLifeRewardChecker::CanGiveEndlessLife() {
    if (_config.DurationInMinutes <= 0) {
        Logger::LogError("Отсутсвует конфиг EndlessLifeConfig Проверить биндинг конфига в метаинсталлере");
        return false;
    }
    return _config.LevelWhenGive < _progress.MaxAvailableLevel() && !_userData.UserReceivedFirstEndlessLife();
}
