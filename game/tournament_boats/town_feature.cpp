#include "game/tournament_boats/town_feature.h"

#include "game/tournament_boats/tournament_boat_informers.h"

WindowType TournamentBoatTownFeature::BeforePlay() {
    constexpr int LastWinner = 3; // place
    if (_boats.LocalStatus() != TournamentBoatStatus::Running) return WindowType::Undefined;
    _leagueService.UpdateLeagueStatus();
    bool hasLost =
        _player.UserState() == UserTournamentBoatState::FinishTrack && _league.GetCurrentUserPlace() > LastWinner;
    return hasLost ? WindowType::TournamentBoatLeadersWindow : WindowType::Undefined;
}
