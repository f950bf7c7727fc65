// Whoever has lost a boat race sees the winners before he plays on.
#pragma once
#include "game/ui/windows/town_feature.h"

class ITournamentBoatInformer;
class ITournamentBoatLeagueInformer;
class ITournamentBoatLeagueService;

class TournamentBoatTownFeature final : public ITownFeature {
public:
    TournamentBoatTownFeature(ITournamentBoatInformer& boats, ITournamentBoatLeagueInformer& league,
                              ITournamentBoatLeagueService& leagueService)
        : _boats(boats), _league(league), _leagueService(leagueService) {}
    WindowType BeforePlay() override;

private:
    ITournamentBoatInformer& _boats;
    ITournamentBoatLeagueInformer& _league;
    ITournamentBoatLeagueService& _leagueService;
};
