#include "game/tournament_boats/boat_analytics.h"

#include "game/analytics/observers/analytics_build_helper.h"
#include "game/tournament_boats/league_service.h"
#include "game/tournament_boats/rivals.h"

std::string TournamentBoatAnalyticsEventObserver::Cohort() {
    return NameOf(_activity.CalculateUserActivity()) + "_" + NameOf(_activity.CalculateUserPayable());
}

void TournamentBoatAnalyticsEventObserver::Send(const char* key, const ValueMap& parameters) {
    Analytics().SendEvent(AnalyticsEventType::boat_tournament, key, parameters);
}

void TournamentBoatAnalyticsEventObserver::SendLeagueResult(bool finished) {
    Tell([&] {
        TournamentBoatLeagueType league = _league.CurrentLeague(), next = _league.GetNextUserLeague();
        int place = _league.GetCurrentUserPlace();
        std::vector<TournamentBoatMember> members = _league.GetMembers();
        ValueMap places;
        for (size_t i = 0; i < members.size(); i++) {
            ValueMap member{{"points", members[i].Score}, {"bot", members[i].IsPlayer ? 0 : 1}};
            if (!members[i].IsPlayer) member["bot_id"] = members[i].BotId;
            places[Format("places{0}", i + 1)] = member;
        }
        ValueMap result{{"lvl", LevelNames().GetLevelName()},
                        {"league", NameOf(league)},
                        {"place", place},
                        {"points", members[static_cast<size_t>(place) - 1].Score},
                        {"result", next == league  ? "same"
                                   : next < league ? "down"
                                                   : "up"},
                        {"league_new", NameOf(next)},
                        {"places", places},
                        {"cohort", Cohort()},
                        {"status", ToYesNo(finished)}};
        if (place <= TournamentBoatLeagueService::LastWinner)
            result["reward"] = AnalyticsBuildHelper::BuildRewards(_league.GetReward(place));
        Send("result", result);
    });
}

void TournamentBoatAnalyticsEventObserver::OnShowStartWindow(bool isClickClose, bool isShowOnStart) {
    Tell([&] {
        ValueMap start{{"lvl", LevelNames().GetLevelName()},
                       {"button", isClickClose ? "close" : "go"},
                       {"source", isShowOnStart ? "start" : "qual"},
                       {"place", _league.GetCurrentUserPlace()},
                       {"cohort", Cohort()}};
        if (!isShowOnStart) start["league"] = NameOf(_league.CurrentLeague());
        Send("mainw_open", start);
    });
}

void TournamentBoatAnalyticsEventObserver::OnIconClickAnalytic() {
    Tell([&] {
        Send("btn_open", {{"lvl", LevelNames().GetLevelName()},
                          {"league", NameOf(_league.CurrentLeague())},
                          {"place", _league.GetCurrentUserPlace()},
                          {"cohort", Cohort()}});
    });
}

void TournamentBoatAnalyticsEventObserver::OnQualificationWindowOpen() {
    Tell([&] {
        Send("qual_window",
             {{"lvl", LevelNames().GetLevelName()}, {"league", NameOf(_league.CurrentLeague())}, {"cohort", Cohort()}});
    });
}
