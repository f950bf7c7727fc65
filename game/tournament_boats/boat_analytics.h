// What the boat races report.
#pragma once
#include "game/analytics/observers/base_analytics_event_observer.h"

class ITournamentBoatUserActivityInformer;
class TournamentBoatLeagueService;

class TournamentBoatAnalyticsEventObserver final : public BaseAnalyticsEventObserver {
public:
    TournamentBoatAnalyticsEventObserver(AnalyticsEventObserverInfrastructure infrastructure,
                                         TournamentBoatLeagueService& league,
                                         ITournamentBoatUserActivityInformer& activity)
        : BaseAnalyticsEventObserver(infrastructure), _league(league), _activity(activity) {}
    /// The race is decided, or else its period is over.
    void SendLeagueResult(bool finished);
    void OnShowStartWindow(bool isClickClose, bool isShowOnStart);
    void OnIconClickAnalytic();
    void OnQualificationWindowOpen();

private:
    /// The kind of player.
    std::string Cohort();
    void Send(const char* key, const ValueMap& parameters);

    TournamentBoatLeagueService& _league;
    ITournamentBoatUserActivityInformer& _activity;
};
