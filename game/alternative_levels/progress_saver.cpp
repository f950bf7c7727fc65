#include "game/alternative_levels/progress_saver.h"

#include "engine/data/database.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/levels.h"
#include "game/level/level_result.h"

void AlternativeLevelProgressSaver::OnWinLevel(const LevelResultModel& levelResult) {
    if (levelResult.LevelType == LevelType::Alternative) _services.Progress.MoveNextLevel();
}

void AlternativeLevelProgressSaver::OnLoseAttempt(const LevelResultModel& levelResult) {
    if (levelResult.LevelType != LevelType::Alternative || levelResult.IsSettled) return;
    _services.Save.SaveTogether("a lost level of the long road", [this] {
        if (_services.Progress.IsUserSaveLastPoint())
            _services.Progress.ResetSavedCurrentProgress();
        else
            _services.Progress.LoseProgress();
        _services.LevelResult.Settle();
    });
    // The way to the next scene has begun already, so what is played there was chosen before the fall.
    _services.Levels.Refresh();
}

void AlternativeLevelProgressSaver::TryLoseProgress() {
    LevelResultStatus status = _services.LevelResult.Result();
    if (status != LevelResultStatus::Won && status != LevelResultStatus::SafeExit)
        OnLoseAttempt(_services.LevelResult.LevelResultModel());
}
