#include "game/tournament_boats/boat_calendar.h"

#include "game/level/level_progress.h"
#include "game/tournament_boats/boat_configs.h"
#include "game/tournament_boats/boat_player.h"

void TournamentBoatAvailableLevelChecker::LoadConfigs(const TournamentBoatCalendarModel& config) {
    MinLevel = config.MinLevel;
}

void TournamentBoatInformer::UpdateLocalStatus() { _localStatus = CalculateStatus(); }

TournamentBoatStatus TournamentBoatInformer::CalculateStatus() {
    if (!_levelChecker.IsCanStart()) return TournamentBoatStatus::Unable;
    if (!_player.IsInTournament())
        return _calendar.GetCurrentDates() && _levels.HasLevelToWin() ? TournamentBoatStatus::CanStart
                                                                      : TournamentBoatStatus::Waiting;
    if (HasEnteredTooEarly() || TimeProvider::UtcNow() >= _player.Row().LastEndUtcDate) {
        if (_player.UserState() != UserTournamentBoatState::NonActive) {
            BeforeEnd();
            _player.FinishTournament();
        }
        return TournamentBoatStatus::NeedClose;
    }
    return _player.UserState() == UserTournamentBoatState::NonActive ? TournamentBoatStatus::Unable
                                                                     : TournamentBoatStatus::Running;
}

/// His clock was ahead then: an earlier race runs, or begins this week. A clock that is years behind knows of none, and
/// will be put right.
bool TournamentBoatInformer::HasEnteredTooEarly() const {
    const EventPeriodDate* first = _calendar.GetCurrentDates();
    if (!first) first = _calendar.GetNextDates();
    return first && first->Start.dateTime < TimeProvider::UtcNow() + TimeSpan::FromDays(7) &&
           first->End.dateTime <= _player.Row().LastStartUtcDate;
}

void TournamentBoatInformer::StartTournament() {
    _localStatus = TournamentBoatStatus::Running;
    _player.StartNewTack();
}

void TournamentBoatInformer::StopTournament() {
    BeforeEnd();
    _localStatus = TournamentBoatStatus::Waiting;
    _player.CloseTournament();
}

std::optional<EventPeriodDate> TournamentBoatInformer::GetCurrentDates() const {
    const TournamentBoatDataModel& row = _player.Row();
    if (row.UserState != UserTournamentBoatState::NonActive)
        return EventPeriodDate{UDateTime(row.LastStartUtcDate), UDateTime(row.LastEndUtcDate)};
    const EventPeriodDate* period = _calendar.GetCurrentDates();
    return period ? std::optional(*period) : std::nullopt;
}
