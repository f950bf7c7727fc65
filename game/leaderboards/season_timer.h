// The clock of the leaderboards: it counts to the end of the season, then for as long as its results are shown, and
// else to the next season.
#pragma once
#include "game/frame/time/general_date_timer.h"
#include "game/leaderboards/season.h"

class LeaderboardConfigProvider;

class LeaderboardTournamentTimer final : public BaseGeneralDateTimer {
public:
    LeaderboardTournamentTimer(IProjectAlwaysTickManager& updateManager, LeaderboardModel& season,
                               LeaderboardConfigProvider& config)
        : BaseGeneralDateTimer(updateManager), _season(season), _config(config) {}

    /// The season has ended while the game was running.
    Event<> TournamentEndEvent;
    bool IsTournamentFinished() const { return _isTournamentFinished; }
    /// Finds out to what it must count now. `onEnd` comes before the event.
    void UpdateTimer(std::function<void()> onEnd);

private:
    using BaseGeneralDateTimer::StartTimer; // nobody else tells it when to end
    void CountTo(const DateTime& end, std::function<void()> callback = nullptr);
    void CountResultsTime(const DateTime& seasonEnd);

    LeaderboardModel& _season;
    LeaderboardConfigProvider& _config;
    bool _isTournamentFinished = false;
};

/// NotMissed: the player's season is the latest one that has begun.
ENUM(LeaderboardMissedTournamentState, NotMissed = 0, MissedALot = 1)

class LeaderboardMissedTournamentStateProvider final {
public:
    LeaderboardMissedTournamentStateProvider(LeaderboardModel& season, LeaderboardConfigProvider& config)
        : _season(season), _config(config) {}
    /// As it was when it was first asked for in this run of the game.
    LeaderboardMissedTournamentState State();

private:
    LeaderboardMissedTournamentState FindState() const;

    LeaderboardModel& _season;
    LeaderboardConfigProvider& _config;
    std::optional<LeaderboardMissedTournamentState> _state;
};
