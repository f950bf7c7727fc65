// Which of the windows of a boat race greet the player now.
#pragma once
#include "game/ui/greetings/greeting_rules.h"

class IEnableLogChecker;
class IProgressProvider;
class ITournamentBoatInformer;
class ITournamentBoatLeagueInformer;
class ITournamentBoatPlayerInformer;

class CanShowTournamentBoatElementChecker final : public ICanShowWindowElementChecker {
public:
    CanShowTournamentBoatElementChecker(ITournamentBoatInformer& boatInformer,
                                        ITournamentBoatLeagueInformer& leagueInformer,
                                        ITournamentBoatPlayerInformer& playerInformer, IProgressProvider& levels,
                                        IEnableLogChecker& logChecker)
        : _boatInformer(boatInformer),
          _leagueInformer(leagueInformer),
          _playerInformer(playerInformer),
          _levels(levels),
          _logChecker(logChecker) {}
    std::vector<WindowType> AvailableElementToCheck() const override;
    bool CanShow(WindowType windowType) override;

private:
    bool CanShowStart();
    bool CanShowQualification();
    bool CanShowEnd();
    bool CanShowLeaders();
    void Tell(const std::string& line) const;

    ITournamentBoatInformer& _boatInformer;
    ITournamentBoatLeagueInformer& _leagueInformer;
    ITournamentBoatPlayerInformer& _playerInformer;
    IProgressProvider& _levels;
    IEnableLogChecker& _logChecker;
};
