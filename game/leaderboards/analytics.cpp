#include "game/leaderboards/analytics.h"

#include "game/analytics/observers/analytics_build_helper.h"

void LeaderboardAnalyticsObserver::Send(const std::string& subEvent, const ValueMap& parameters) const {
    Analytics().SendEvent(AnalyticsEventType::tournament, subEvent, parameters);
}

void LeaderboardAnalyticsObserver::QualificationWindowAnalytic(bool isClickCloseBtn, bool isOpenByBtn) const {
    Tell([&] {
        Send("mainw_qual_click", {{"lvl", LevelNames().GetLastWonLevelName()},
                                  {"button", isClickCloseBtn ? "close" : "go"},
                                  {"type", isOpenByBtn ? "icon" : "global"},
                                  {"timer", _timer.SecondsToEnd()}});
    });
}

void LeaderboardAnalyticsObserver::AuthorizationWindowAnalytic(
    const LeaderboardAuthorizationAnalyticsData& data) const {
    Tell([&] {
        Send("mainw_auth_click", {{"lvl", LevelNames().GetLastWonLevelName()},
                                  {"button", data.IsClickAuthorizationBtn ? "auth" : "close"},
                                  {"league", NameOf(data.League)},
                                  {"connection_problems", data.ConnectionProblem}});
    });
}

void LeaderboardAnalyticsObserver::LeaderboardWindowAnalytic(const std::string& table) const {
    Tell([&] {
        Send("leaderboard_click",
             {{"lvl", LevelNames().GetLastWonLevelName()}, {"team_id", table}, {"timer", _timer.SecondsToEnd()}});
    });
}

void LeaderboardAnalyticsObserver::TournamentResultAnalytic(const LeaderboardTournamentResult& result,
                                                            const std::vector<ShopProduct>& reward,
                                                            LeaderboardMissedTournamentState state) const {
    Tell([&] {
        bool isMissed = state == LeaderboardMissedTournamentState::MissedALot;
        const char* change = "same";
        if (isMissed || result.NextLeague < LeagueType::Milk)
            change = "unknown";
        else if (result.LastPlayedLeague != result.NextLeague)
            change = result.LastPlayedLeague < result.NextLeague ? "up" : "down";
        Send("result", {{"source_type", isMissed ? "local" : "server"},
                        {"lvl", LevelNames().GetLastWonLevelName()},
                        {"team_id", result.LeaderBoardId},
                        {"place", result.Place},
                        {"league", isMissed ? "unknown" : NameOf(result.LastPlayedLeague)},
                        {"reward", AnalyticsBuildHelper::BuildRewards(reward)},
                        {"result", change}});
    });
}

void LeaderboardAnalyticsObserver::QualificationIconAnalytic() const {
    Tell([&] {
        Send("icon_qual_click", {{"lvl", LevelNames().GetLastWonLevelName()}, {"timer", _timer.SecondsToEnd()}});
    });
}

void LeaderboardAnalyticsObserver::AuthorizationIconAnalytic() const {
    Tell([&] {
        Send("icon_auth_click", {{"lvl", LevelNames().GetLastWonLevelName()}, {"timer", _timer.SecondsToEnd()}});
    });
}

void LeaderboardAnalyticsObserver::SendAuthorizationEvent(const std::string& level, const std::string& button,
                                                          int tries) const {
    Tell([&] {
        Analytics().SendEvent(AnalyticsEventType::LeaderBoardAuthorization, "authorization",
                              {{"lvl", level}, {"button", button}, {"tries", tries}});
    });
}

void LeaderboardAuthAnalytics::SendAuthAnalytics() {
    _observer.SendAuthorizationEvent(_levelNames.GetLastPlayedLevelName(), "AuthWindow", std::exchange(TriesCount, 0));
}
