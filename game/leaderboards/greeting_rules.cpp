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
    case WindowType::LeaderboardAuthorizationWindow: return _season.IsTournamentReady();
    case WindowType::LeaderboardTableWindow: return CanShowTable();
    default: return false;
    }
}

bool CanShowWindowElementCheckerLeaderboard::CanShowQualification() {
    if (!_season.IsQualificationActive()) return false;
    if (_season.RewardStatus() == LeaderboardRewardStatus::Ready) return true;
    if (_season.QualificationWindowWasShow() || !_levels.HasLevelToWin()) return false;
    _season.SetQualificationWindowWasShow(true);
    _season.Save();
    return true;
}

bool CanShowWindowElementCheckerLeaderboard::CanShowTable() {
    DateTime resultsEnd = _season.EndDate() + TimeSpan::FromMinutes(_config.DowntimeMinuteAfterTournament());
    return _season.IsTournamentActive() && _season.LastLevelPoints() > 0 &&
           _season.LeaderboardTableWindowShownTime().Date() != DeviceClock::Now().Date() &&
           _levelResult.Result() == LevelResultStatus::Won && DeviceClock::UtcNow() <= resultsEnd;
}

CustomObject CanShowWindowElementCheckerLeaderboard::PayloadOf(WindowType windowType) {
    return windowType == WindowType::LeaderboardTableWindow ? CustomObject(LeaderboardTableBehaviour::AfterCoreWin)
                                                            : CustomObject();
}
