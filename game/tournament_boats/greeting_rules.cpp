#include "game/tournament_boats/greeting_rules.h"

#include "game/frame/log/enable_log_checkers.h"
#include "game/frame/log/logger.h"
#include "game/level/level_progress.h"
#include "game/tournament_boats/tournament_boat_informers.h"

namespace {
constexpr int LastWinner = ITournamentBoatLeagueInformer::LastWinner;
}

std::vector<WindowType> CanShowTournamentBoatElementChecker::AvailableElementToCheck() const {
    return {WindowType::TournamentBoatStartWindow, WindowType::TournamentBoatQualificationWindow,
            WindowType::TournamentBoatEndTournamentWindow, WindowType::TournamentBoatLeadersWindow};
}

bool CanShowTournamentBoatElementChecker::CanShow(WindowType windowType) {
    switch (windowType) {
    case WindowType::TournamentBoatStartWindow: return CanShowStart();
    case WindowType::TournamentBoatQualificationWindow: return CanShowQualification();
    case WindowType::TournamentBoatEndTournamentWindow: return CanShowEnd();
    case WindowType::TournamentBoatLeadersWindow: return CanShowLeaders();
    default: return false;
    }
}

void CanShowTournamentBoatElementChecker::Tell(const std::string& line) const {
    if (_logChecker.LogWindowChecker()) Logger::LogInfo(line);
}

bool CanShowTournamentBoatElementChecker::CanShowStart() {
    TournamentBoatStatus status = _boatInformer.LocalStatus();
    UserTournamentBoatState state = _playerInformer.UserState();
    bool canShow = status == TournamentBoatStatus::CanStart ||
                   (status == TournamentBoatStatus::Running && state == UserTournamentBoatState::StartNewTrack);
    Tell(Format("Check Start {0} {1}", canShow, state));
    return canShow;
}

bool CanShowTournamentBoatElementChecker::CanShowQualification() {
    if (_boatInformer.LocalStatus() == TournamentBoatStatus::Unable || !_levels.HasLevelToWin()) return false;
    UserTournamentBoatState state = _playerInformer.UserState();
    int place = _leagueInformer.GetCurrentUserPlace();
    bool canShow = state == UserTournamentBoatState::FinishTrack && place > LastWinner;
    Tell(Format("Check Qualification {0} {1} == FinishTrack  && {2} > 3", canShow, state, place));
    return canShow;
}

bool CanShowTournamentBoatElementChecker::CanShowEnd() {
    if (_boatInformer.LocalStatus() != TournamentBoatStatus::NeedClose) return false;
    bool isUnfinished = !_leagueInformer.IsLeagueFinished();
    int place = _leagueInformer.GetCurrentUserPlace();
    bool canShow = isUnfinished || place > LastWinner;
    Tell(Format("Check End {0} {1} || {2} > 3", canShow, isUnfinished, place));
    return canShow;
}

bool CanShowTournamentBoatElementChecker::CanShowLeaders() {
    if (_boatInformer.LocalStatus() == TournamentBoatStatus::Unable) return false;
    bool isFinished = _leagueInformer.IsLeagueFinished();
    int place = _leagueInformer.GetCurrentUserPlace();
    bool canShow =
        isFinished && place <= LastWinner && _playerInformer.UserState() != UserTournamentBoatState::Qualification;
    Tell(Format("Check Leader {0} {1} && {2} <= 3", canShow, isFinished, place));
    return canShow;
}
