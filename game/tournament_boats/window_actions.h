// Which window of the boat races follows which. Whoever has lost a race sees the winners before he plays on.
#pragma once
#include "game/ui/windows/town_feature.h"
#include "game/ui/windows/window_scenario.h"

class INotificationBuilder;
class IProgressProvider;
class IUIManagerProxy;
class TournamentBoatInformer;
class TournamentBoatLeagueService;
class TournamentBoatPlayerModelApplicator;

class TournamentBoatAdditionalWindowActionHandler final : public IAdditionalWindowActionHandler, public ITownFeature {
public:
    struct Services {
        IUIManagerProxy& Windows;
        TournamentBoatInformer& Informer;
        IProgressProvider& Levels;
        TournamentBoatPlayerModelApplicator& Player;
        TournamentBoatLeagueService& League;
        INotificationBuilder& Notifications;
    };
    explicit TournamentBoatAdditionalWindowActionHandler(const Services& services) : _services(services) {}
    void InitActions(WindowScenario& town) override;
    WindowType BeforePlay() override;

private:
    // Each opens what follows the window that has closed. False: nothing does.
    bool AfterStart(const CustomObject& payload);
    bool AfterQualification(const CustomObject& payload);
    bool AfterInfo(const CustomObject& payload);
    bool AfterLeaders(const CustomObject& payload);

    bool Open(WindowType window, const CustomObject& payload = {});
    bool OpenEnd();
    bool OpenQualification();
    bool HasWonFirstLeague() const;
    void StartTournament();

    Services _services;
};
