#include "game/level/leave_level.h"

#include "engine/base/boundary.h"
#include "game/frame/basics/autoload_config.h"
#include "game/frame/scenes/load_scene.h"
#include "game/level/level_feature.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "game/level/lives/user_health.h"

#include <algorithm>

bool AutoLoadLevelVisitor::TryLoadNextLevel() {
    auto next = std::find_if(_config.Levels.begin(), _config.Levels.end(), [this](const BaseLevelInfoModel& level) {
        return _progress.IsHighestOpen(level.DistrictType, level.Level);
    });
    if (next == _config.Levels.end()) return false;
    _loadScreenPresenter.LoadScene(SceneType::Core, next->KitchenNameType);
    return true;
}

std::optional<SceneType> LeaveLevelController::SceneOfFeature() const {
    std::optional<SceneType> scene;
    for (ILevelFeature* feature : _features)
        if (!scene)
            Guarded("the way out of a level", *feature,
                    [&] { scene = feature->SceneAfter(_levelResult.LevelResultModel()); });
    return scene;
}

SceneType LeaveLevelController::Home() const {
    bool isAlternative = _levelResult.LevelResultModel().LevelType == LevelType::Alternative;
    return isAlternative ? SceneType::AlternativeLevels : SceneType::Meta;
}

void LeaveLevelController::OnWinLevel() {
    if (!_autoLoad.TryLoadNextLevel()) LoadScene(SceneOfFeature().value_or(Home()));
}

bool LeaveLevelController::OnLoseLevel() {
    std::optional<SceneType> scene = SceneOfFeature();
    bool isProof = _levelResult.LevelResultModel().LevelType == LevelType::Proof;
    bool canTryAgain = !scene && !isProof && _userHealth.HealthIsOk();
    if (!canTryAgain) LoadScene(scene.value_or(Home()));
    return canTryAgain;
}

void LeaveLevelController::LoadScene(SceneType sceneType) {
    _loadScreenPresenter.LoadScene(sceneType, KitchenNameType::None);
}

void CheckUserLoseAttempt::Stop(const LevelResultModel& levelResult) {
    if (levelResult.Status != LevelResultStatus::Lost && levelResult.Status != LevelResultStatus::Exit) return;
    for (IUserLoseAttemptHandler* handler : _handlers) handler->OnLoseAttempt(levelResult);
}
