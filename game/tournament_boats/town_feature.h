// Whoever has lost a boat race sees the winners before he plays on.
#pragma once
#include "game/ui/windows/town_feature.h"

class ITournamentBoatInformer;
class ITournamentBoatLeagueInformer;
class ITournamentBoatLeagueService;
class ITournamentBoatPlayerInformer;

class TournamentBoatTownFeature final : public ITownFeature {
public:
    TournamentBoatTownFeature(ITournamentBoatInformer& boats, ITournamentBoatPlayerInformer& player,
                              ITournamentBoatLeagueInformer& league, ITournamentBoatLeagueService& leagueService)
        : _boats(boats), _player(player), _league(league), _leagueService(leagueService) {}
    WindowType BeforePlay() override;

private:
    ITournamentBoatInformer& _boats;
    ITournamentBoatPlayerInformer& _player;
    ITournamentBoatLeagueInformer& _league;
    ITournamentBoatLeagueService& _leagueService;
};
