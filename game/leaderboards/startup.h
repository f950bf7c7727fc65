// How a season begins, goes on and ends: looked after whenever the player comes to the town.
#pragma once
#include "game/frame/signals/signals.h"
#include "game/leaderboards/points.h"
#include "game/leaderboards/rewards.h"
#include "game/leaderboards/table_members.h"

class LeaderboardLauncher final : public Living {
public:
    struct Services {
        LeaderboardModel& Season;
        LeaderboardAvailableLevelChecker& Level;
        LeaderboardAvatarsService& Avatars;
        LeaderboardConfigProvider& Config;
        LeaderboardTournamentTimer& Timer;
        LeaderboardRewardsGiver& Rewards;
    };
    explicit LeaderboardLauncher(Services services) : _services(services) {}
    void Launch();
    /// For developers: the qualification begins anew, in the same season.
    void ResetTournamentCheat();

private:
    void StartTournament(const LeaderboardCalendarDateDef& dates);
    void BeginQualification();
    void ReopenTournament();
    void CloseTournament();

    Services _services;
};

class LeaderboardStartup final : public ISceneReadyListener, public Living {
public:
    struct Services {
        LeaderboardLauncher& Launcher;
        LeaderboardPointApplier& Points;
        LeaderboardTournamentTimer& Timer;
        LeaderboardModel& Season;
        LeaderboardShowResultTournamentEndHandler& Result;
    };
    explicit LeaderboardStartup(Services services) : _services(services) {}
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const SceneReadySignal& signal) override;

private:
    void OnTournamentEnd() { EndTournament(false); }
    void EndTournament(bool isAtStart);

    Services _services;
};
