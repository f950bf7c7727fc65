#include "game/level/lives/close_app_penalty.h"

#include "engine/base/describe.h"
#include "engine/data/database.h"
#include "engine/device/assets.h"
#include "game/analytics/level_analytics.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "game/level/lives/user_health.h"

#include <algorithm>

DESCRIBED(HealthPointsLockedConfig)

static const AssetKind<HealthPointsLockedConfig> freeLevels("config/free-levels");

bool HealthPointsLockedStateProvider::IsHealthPointLocked() {
    return std::any_of(_config.LockedOnLevels.begin(), _config.LockedOnLevels.end(),
                       [this](const auto& level) { return _progress.IsHighestOpen(level.DistrictType, level.Level); });
}

void UserHealthCloseAppHandler::HandleLeaveLevel(const DateTime& levelStartTime) {
    if (!_userHealth.HandleLeaveLevel(levelStartTime)) return;
    _failAnalytics.OnFail(FailReason::CloseApp);
    if (!_userHealth.HealthIsOk()) _livesAnalytics.OnEvent(AnalyticsEventType::NoLives);
}

void UserHealthPreInitializer::Initialize() {
    const LevelResultModel& result = _levelResult.LevelResultModel();
    if (!result.HealthPenalty) return;
    _save.SaveTogether("a life lost by closing the game", [&] {
        _levelResult.ResetPenalty();
        if (!result.HealthWasEndlessOnStart && !_userHealth.HealthIsEndless() && !_locked.IsHealthPointLocked())
            _closeApp.HandleLeaveLevel(result.StartTime);
    });
}
