// What the game reports about the leaderboards.
#pragma once
#include "game/analytics/observers/base_analytics_event_observer.h"
#include "game/leaderboards/season_timer.h"

struct LeaderboardAuthorizationAnalyticsData {
    bool IsClickAuthorizationBtn = false;
    LeagueType League = LeagueType::None;
    std::string ConnectionProblem;
};

class LeaderboardAnalyticsObserver final : public BaseAnalyticsEventObserver {
public:
    LeaderboardAnalyticsObserver(AnalyticsEventObserverInfrastructure infrastructure, LeaderboardTournamentTimer& timer)
        : BaseAnalyticsEventObserver(infrastructure), _timer(timer) {}
    void QualificationWindowAnalytic(bool isClickCloseBtn, bool isOpenByBtn) const;
    void AuthorizationWindowAnalytic(const LeaderboardAuthorizationAnalyticsData& data) const;
    void LeaderboardWindowAnalytic(const std::string& table) const;
    /// `reward` is what the player has got.
    void TournamentResultAnalytic(const LeaderboardTournamentResult& result, const std::vector<ShopProduct>& reward,
                                  LeaderboardMissedTournamentState state) const;
    void QualificationIconAnalytic() const;
    void AuthorizationIconAnalytic() const;
    void SendAuthorizationEvent(const std::string& level, const std::string& button, int tries) const;

private:
    void Send(const std::string& subEvent, const ValueMap& parameters) const;

    LeaderboardTournamentTimer& _timer;
};

/// How often the player has tapped before the sign-in succeeded.
class LeaderboardAuthAnalytics final {
public:
    LeaderboardAuthAnalytics(LeaderboardAnalyticsObserver& observer, IAnalyticsLevelNames& levelNames)
        : _observer(observer), _levelNames(levelNames) {}
    int TriesCount = 0;
    void SendAuthAnalytics();

private:
    LeaderboardAnalyticsObserver& _observer;
    IAnalyticsLevelNames& _levelNames;
};
