#include "game/leaderboards/greeting_rules.h"

#include "engine/base/dates.h"
#include "game/leaderboards/leaderboard_model.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"

std::vector<WindowType> CanShowWindowElementCheckerLeaderboard::AvailableElementToCheck() const {
    return {WindowType::LeaderboardQualificationWindow, WindowType::LeaderboardAuthorizationWindow,
            WindowType::LeaderboardTableWindow};
}

bool CanShowWindowElementCheckerLeaderboard::CanShow(WindowType windowType) {
    if (_config.DeactivateLeaderboards()) return false;
    switch (windowType) {
    case WindowType::LeaderboardQualificationWindow: return CanShowQualification();
    case WindowType::LeaderboardAuthorizationWindow: return _informer.IsTournamentReady();
    case WindowType::LeaderboardTableWindow: return CanShowTable();
    default: return false;
    }
}

bool CanShowWindowElementCheckerLeaderboard::CanShowQualification() {
    if (!_model.IsActive() || _model.Stage() != LeaderboardStage::Qualification) return false;
    if (_rewardsGiver.HasQualificationRewards()) return true;
    if (_model.QualificationWindowWasShow() || !_levels.HasLevelToWin()) return false;
    _model.SetQualificationWindowWasShow(true);
    _model.Save();
    return true;
}

bool CanShowWindowElementCheckerLeaderboard::CanShowTable() {
    DateTime resultsEnd = _model.EndDate() + TimeSpan::FromMinutes(_config.DowntimeMinuteAfterTournament());
    return _model.IsActive() && _informer.IsTournamentActive() && !_informer.IsTournamentReady() &&
           _model.LeaderboardTableWindowShownTime().Date() != DeviceClock::Now().Date() &&
           _levelResult.Result() == LevelResultStatus::Won && !_informer.IsTournamentSummarizing() &&
           DeviceClock::UtcNow() <= resultsEnd && _informer.LastLevelPoints() > 0;
}

CustomObject CanShowWindowElementCheckerLeaderboard::PayloadOf(WindowType windowType) {
    return windowType == WindowType::LeaderboardTableWindow ? CustomObject(LeaderboardTableBehaviour::AfterCoreWin)
                                                            : CustomObject();
}
