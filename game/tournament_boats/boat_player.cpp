#include "game/tournament_boats/boat_player.h"

#include "engine/base/describe.h"
#include "game/frame/time/event_periods.h"

DESCRIBED(TournamentBoatDataModel)

static constexpr int NoLevel = -1;

std::unique_ptr<TournamentBoatDataModel> TournamentBoatDataModelRequester::GetSaveTournamentModel() {
    if (auto row = Table().First()) return row;
    auto row = std::make_unique<TournamentBoatDataModel>();
    row->Id = 1;
    SaveRow(*this, *row);
    return row;
}

bool TournamentBoatPlayerModelApplicator::IsInTournament() const {
    return !_row->LastStartUtcDate->IsNone() || !_row->LastEndUtcDate->IsNone();
}

void TournamentBoatPlayerModelApplicator::BeginAtZero() {
    _row->Points = 0;
    _row->PrevPlayerPoints = 0;
    _row->Place = 0;
    _row->PrevPlayerPlace = 0;
    _row->LastScoredPoints = 0;
}

void TournamentBoatPlayerModelApplicator::PrepareTournamentForStart(const EventPeriodDate& dates,
                                                                    TournamentBoatUserActivityType activity,
                                                                    const std::string& groupId) {
    _row->LastStartUtcDate = dates.Start;
    _row->LastEndUtcDate = dates.End;
    _row->UserActivityType = activity;
    _row->GroupId = groupId;
    _row->LeagueType = TournamentBoatLeagueType::First;
    _row->UserState = UserTournamentBoatState::RaceParticipant;
    _row->IsNewTrack = true;
    _row->Chest = TournamentBoatChest::Unpaid;
    BeginAtZero();
    Save();
}

void TournamentBoatPlayerModelApplicator::FinishTournament() {
    _row->UserState = UserTournamentBoatState::NonActive;
    Save();
}

void TournamentBoatPlayerModelApplicator::CloseTournament() {
    _row->UserState = UserTournamentBoatState::NonActive;
    _row->GroupId = "";
    _row->LastStartUtcDate = DateTime();
    _row->LastEndUtcDate = DateTime();
    _row->Chest = TournamentBoatChest::Seen;
    BeginAtZero();
    Save();
}

void TournamentBoatPlayerModelApplicator::SetPointsPlace(int points, int place) {
    points = std::max(0, points);
    _row->LastScoredPoints = points - _row->Points;
    _row->Points = points;
    _row->PrevPlayerPlace = place;
    Save();
}

void TournamentBoatPlayerModelApplicator::SetPlace(int place) {
    _row->Place = place;
    Save();
}

void TournamentBoatPlayerModelApplicator::FinishTrack(bool isChestPaid) {
    if (_row->UserState == UserTournamentBoatState::RaceParticipant)
        _row->UserState = UserTournamentBoatState::FinishTrack;
    if (isChestPaid) _row->Chest = TournamentBoatChest::Paid;
    Save();
}

void TournamentBoatPlayerModelApplicator::StartQualification(int level) {
    _row->QualificationLevel = level;
    _row->UserState = UserTournamentBoatState::Qualification;
    SetChestSeen();
}

void TournamentBoatPlayerModelApplicator::SetChestSeen() {
    _row->Chest = TournamentBoatChest::Seen;
    Save();
}

void TournamentBoatPlayerModelApplicator::ChangeLeague(TournamentBoatLeagueType league, const std::string& groupId,
                                                       TournamentBoatUserActivityType activity) {
    _row->QualificationLevel = NoLevel;
    _row->UserActivityType = activity;
    _row->UserState = UserTournamentBoatState::StartNewTrack;
    _row->GroupId = groupId;
    _row->LeagueType = league;
    _row->Chest = TournamentBoatChest::Unpaid;
    BeginAtZero();
    Save();
}

void TournamentBoatPlayerModelApplicator::StartNewTack() {
    _row->UserState = UserTournamentBoatState::RaceParticipant;
    _row->QualificationLevel = NoLevel;
    _row->IsNewTrack = true;
    BeginAtZero();
    Save();
}

void TournamentBoatPlayerModelApplicator::EndPeriod() {
    _row->LastEndUtcDate = std::min(_row->LastStartUtcDate.Get(), TimeProvider::UtcNow()); // the clock may be shifted
    Save();
}

void TournamentBoatPlayerModelApplicator::UpdatePrevPoints() {
    _row->PrevPlayerPoints = _row->Points;
    Save();
}

void TournamentBoatPlayerModelApplicator::SetTrackSeen() {
    _row->IsNewTrack = false;
    Save();
}

void TournamentBoatPlayerModelApplicator::ResetLastScore() {
    _row->LastScoredPoints = 0;
    Save();
}
