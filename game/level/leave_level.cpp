#include "game/level/leave_level.h"

#include "game/events/game_event_facade.h"
#include "game/frame/basics/autoload_config.h"
#include "game/frame/scenes/load_scene.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "game/level/lives/user_health.h"

#include <algorithm>

/// Null while nobody paints.
static const IPictureGameEventProgressAdapter* FindPicture(IRunningEventsStrategyProvider& runningEvents) {
    const IGameEventExecutionStrategy* painting = runningEvents.GetGameEventStrategy(GameEventType::PaintPictures);
    return painting ? dynamic_cast<const IPictureGameEventProgressAdapter*>(&painting->EventProgress()) : nullptr;
}

bool AutoLoadLevelVisitor::TryLoadNextLevel() {
    auto next = std::find_if(_config.Levels.begin(), _config.Levels.end(), [this](const BaseLevelInfoModel& level) {
        return _progress.IsHighestOpen(level.DistrictType, level.Level);
    });
    if (next == _config.Levels.end()) return false;
    _loadScreenPresenter.LoadScene(SceneType::Core, next->KitchenNameType);
    return true;
}

SceneType LeaveLevelController::SceneAfterWin() const {
    switch (_levelResult.LevelResultModel().LevelType) {
    case LevelType::None:
    case LevelType::Proof: return FindPicture(_runningEvents) ? SceneType::EventPicture : SceneType::Meta;
    case LevelType::Alternative: return SceneType::AlternativeLevels;
    }
    return SceneType::Meta;
}

SceneType LeaveLevelController::SceneAfterLoss() const {
    LevelType type = _levelResult.LevelResultModel().LevelType;
    if (type == LevelType::Alternative) return SceneType::AlternativeLevels;
    const IPictureGameEventProgressAdapter* picture = FindPicture(_runningEvents);
    bool hasPaint = picture && picture->GetCurrentStageProgress(GameEventTarget::Levels) > 0;
    return hasPaint ? SceneType::EventPicture : SceneType::Meta;
}

void LeaveLevelController::OnWinLevel() {
    if (!_autoLoad.TryLoadNextLevel()) LoadScene(SceneAfterWin());
}

void LeaveLevelController::OnLoseLevel(const std::function<void(WindowType)>& onCallWindow) {
    SceneType scene = SceneAfterLoss();
    LevelType type = _levelResult.LevelResultModel().LevelType;
    if (scene == SceneType::EventPicture || type == LevelType::Proof || !_userHealth.HealthIsOk())
        LoadScene(scene);
    else if (onCallWindow)
        onCallWindow(type == LevelType::Alternative ? WindowType::AlternativeLevelRepeatWindow
                                                    : WindowType::RepeatWindow);
}

void LeaveLevelController::LoadScene(SceneType sceneType) {
    _loadScreenPresenter.LoadScene(sceneType, KitchenNameType::None);
}

void CheckUserLoseAttempt::Stop(const LevelResultModel& levelResult) {
    if (levelResult.Status != LevelResultStatus::Lost && levelResult.Status != LevelResultStatus::Exit) return;
    for (IUserLoseAttemptHandler* handler : _handlers) handler->OnLoseAttempt(levelResult);
}
