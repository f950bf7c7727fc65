// Each dish that somebody gets in a won level is a point.
#pragma once
#include "game/frame/signals/signals.h"
#include "game/leaderboards/client/connector.h"
#include "game/leaderboards/season.h"

class IProgressProvider;
class IVisitorEntityStorage;
class LeaderboardConfigProvider;

/// The player's points of the season, here and on the server.
class LeaderboardPointApplier final : public Living {
public:
    LeaderboardPointApplier(LeaderboardModel& season, LeaderboardCommandFacade& commands,
                            LeaderboardConfigProvider& config, LeaderboardConnector& connector)
        : _season(season), _commands(commands), _config(config), _connector(connector) {}
    void ApplyPoints(int incrementPoints);
    /// The whole score, so that one message makes up for all that were lost.
    void TrySendPointsOnNetwork();

private:
    void SendPoints();
    void OnSent(const DateTime& season, const LeaderboardUserDto& row);

    LeaderboardModel& _season;
    LeaderboardCommandFacade& _commands;
    LeaderboardConfigProvider& _config;
    LeaderboardConnector& _connector;
};

/// Counts in a level. A level that is not won brings nothing.
class LeaderboardPointTracker final : public IChangeLevelResultListener, public Living {
public:
    LeaderboardPointTracker(IVisitorEntityStorage& visitors, LeaderboardPointApplier& applier,
                            LeaderboardModel& season);
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const ChangeLevelResultSignal& signal) override;

private:
    void OnDishServed();

    LeaderboardPointApplier& _applier;
    LeaderboardModel& _season;
    int _pointsEarned = 0;
    bool _isApplied = false; // the result of a won level may be saved more than once
};

/// From which level on there are leaderboards.
class LeaderboardAvailableLevelChecker final {
public:
    LeaderboardAvailableLevelChecker(IProgressProvider& progress, LeaderboardConfigProvider& config)
        : _progress(progress), _config(config) {}
    bool IsAvailableByLevel() const { return PlayerLevel() >= RequiredLevel(); }
    int PlayerLevel() const;
    int RequiredLevel() const;

private:
    IProgressProvider& _progress;
    LeaderboardConfigProvider& _config;
};
