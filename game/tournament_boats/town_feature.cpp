#include "game/tournament_boats/town_feature.h"

#include "game/tournament_boats/tournament_boat_informers.h"

WindowType TournamentBoatTownFeature::BeforePlay() {
    if (_boats.LocalStatus() != TournamentBoatStatus::Running) return WindowType::Undefined;
    _leagueService.UpdateLeagueStatus();
    bool hasLost =
        _league.IsLeagueFinished() && _league.GetCurrentUserPlace() > ITournamentBoatLeagueInformer::LastWinner;
    return hasLost ? WindowType::TournamentBoatLeadersWindow : WindowType::Undefined;
}
