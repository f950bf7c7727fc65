#include "game/tournament_boats/boat_startup.h"

#include "game/frame/log/logger.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "game/tournament_boats/boat_analytics.h"
#include "game/tournament_boats/boat_calendar.h"
#include "game/tournament_boats/boat_configs.h"
#include "game/tournament_boats/boat_player.h"
#include "game/tournament_boats/league_service.h"

// ---- The town

void TournamentBoatRunner::NotifySignal(const RemoteConfigLoadSignal&) {
    const TournamentBoatCalendarModel* calendar = _services.Configs.GetCalendarModel();
    if (!calendar) return Logger::LogError("There is no calendar of the boat races");
    _services.Calendar.LoadConfigs(calendar->Calendar);
    _services.LevelChecker.LoadConfigs(*calendar);
}

void TournamentBoatRunner::NotifySignal(const SceneReadySignal& signal) {
    if (!FoundationExtension::IsSceneLoaded(signal, SceneType::Meta)) return;
    InitTournamentBoatModule();
    _services.League.HideChest();
    UpdateTournamentState();
}

void TournamentBoatRunner::InitTournamentBoatModule() {
    _services.Informer.UpdateLocalStatus();
    TournamentBoatStatus status = _services.Informer.LocalStatus();
    Logger::LogTournamentBoats(Format("TournamentBoatStatus {0}", status));
    if (status != TournamentBoatStatus::CanStart && status != TournamentBoatStatus::Running) return;
    std::optional<EventPeriodDate> period = _services.Informer.GetCurrentDates();
    if (!period) return;
    if (status == TournamentBoatStatus::CanStart && !_services.League.StartTournament(*period))
        return _services.Informer.StopTournament();
    _services.Timer.StartTimer(DateTime(period->End).ToLocal(), [this] { _services.Informer.UpdateLocalStatus(); });
}

void TournamentBoatRunner::UpdateTournamentState() {
    TournamentBoatStatus status = _services.Informer.LocalStatus();
    if (status == TournamentBoatStatus::NeedClose) return _services.Analytics.SendLeagueResult(false);
    if (status != TournamentBoatStatus::Running) return;
    UserTournamentBoatState state = _services.Player.UserState();
    switch (state) {
    case UserTournamentBoatState::RaceParticipant:
    case UserTournamentBoatState::FinishTrack:
        _services.League.UpdateLeagueStatus();
        if (_services.League.IsLeagueFinished()) _services.Analytics.SendLeagueResult(true);
        break;
    case UserTournamentBoatState::Qualification:
        if (_services.Qualification.CheckQualificationIsFinished()) _services.League.StartNextLeague();
        break;
    default: Logger::LogError(Format("Not found handler for {0}", state));
    }
}

// ---- Levels

void TournamentBoatAddPointsCoreGame::OnWinLevel(const LevelResultModel& levelResult) {
    if (levelResult.LevelType == LevelType::Alternative) return;
    _informer.UpdateLocalStatus();
    if (_player.UserState() != UserTournamentBoatState::RaceParticipant) return;
    LevelDifficulty difficulty =
        levelResult.LevelType == LevelType::Proof ? LevelDifficulty::Challenge : levelResult.Difficulty;
    int points = std::min(_league.TrackLenght(), _configs.GetPointsByDifficulty(difficulty) + _player.Row().Points);
    _player.SetPointsPlace(points, _league.GetCurrentUserPlace());
}

void TournamentBoatAddPointsCoreGame::NotifySignal(const SceneReadySignal& signal) {
    bool isLeaving =
        FoundationExtension::IsSceneUnLoaded(signal, SceneType::Meta) && signal.NextSceneType != SceneType::Meta;
    if (isLeaving && _player.IsInTournament())
        _player.SetPointsPlace(_player.Row().Points, _league.GetCurrentUserPlace());
}

/// By what is saved: the game may have been closed before he came home.
bool TournamentBoatQualificationChecker::CheckQualificationIsFinished() {
    int level = _player.Row().QualificationLevel;
    return level > 0 && _levels.LevelIsComplete(level);
}
