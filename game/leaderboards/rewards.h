// What the season wins, and how it ends.
#pragma once
#include "game/leaderboards/client/connector.h"
#include "game/leaderboards/season_timer.h"

class Database;
class INetworkStateProvider;
class IShopRewardsAdapterComposite;
class IUIManagerProxy;
class LeaderboardAnalyticsObserver;

/// Gives both rewards of a season, each of them once, whatever happens on the way.
class LeaderboardRewardsGiver final : public ISpinnerListener, public Living {
public:
    using OnFail = std::function<void(const std::string& why)>;
    struct Services {
        IShopRewardsAdapterComposite& Rewards;
        LeaderboardConfigProvider& Config;
        LeaderboardModel& Season;
        LeaderboardCommandFacade& Commands;
        Database& Save;
    };
    explicit LeaderboardRewardsGiver(Services services) : _services(services) {}

    bool HasTournamentRewards() const;
    bool HasQualificationRewards() const;
    /// The tournament is over: its result waits.
    void TrySetCanGiveReward();
    /// Only what the server has confirmed is given. While one is on its way, others are ignored.
    void GiveTournamentRewards(std::function<void()> onSuccess, OnFail onFail);
    /// What the player has got; nothing when nothing waits.
    std::vector<ShopProduct> GiveQualificationRewards();
    /// The player does not wait any longer. What the server confirms later is given all the same.
    void OnSpinnerTimeOut() override {
        if (_pending) Fail("no answer in time");
    }

private:
    struct Callbacks {
        std::function<void()> OnSuccess;
        LeaderboardRewardsGiver::OnFail OnFail;
    };
    void OnProgress(const PlayerProgressDto* progress);
    void OnConfirmed(const PlayerProgressDto* progress);
    void Grant(const PlayerProgressDto& progress);
    LeaderboardCommandFacade::OnFail Refused();
    void Fail(const std::string& why);

    Services _services;
    std::optional<Callbacks> _pending;
};

/// Asks the server how the last tournament has ended.
class LeaderboardTournamentResultSaver : public Living {
public:
    struct Services {
        LeaderboardCommandFacade& Commands;
        LeaderboardModel& Season;
        LeaderboardConnector& Connector;
        LeaderboardMissedTournamentStateProvider& Missed;
        LeaderboardAnalyticsObserver& Analytics;
        LeaderboardConfigProvider& Config;
    };
    explicit LeaderboardTournamentResultSaver(Services services) : _services(services) {}
    virtual ~LeaderboardTournamentResultSaver() = default;
    virtual LeaderboardTournamentResult GetTournamentResult() { return _result; }
    void StartGatherResult(std::string_view whenStart);

private:
    void AskServer();
    void OnProgress(const PlayerProgressDto* progress);
    void OnFail();
    void SendAnalytics() const;

    Services _services;
    LeaderboardTournamentResult _result;
    bool _wasFailResponse = false; // one more try in each run of the game
};

/// The player's tournament is over: he sees the table as it has ended, as soon as there is internet.
class LeaderboardShowResultTournamentEndHandler final : public Living {
public:
    struct Services {
        LeaderboardModel& Season;
        LeaderboardRewardsGiver& Rewards;
        IUIManagerProxy& Windows;
        LeaderboardTournamentResultSaver& Results;
        LeaderboardMissedTournamentStateProvider& Missed;
        INetworkStateProvider& Network;
    };
    explicit LeaderboardShowResultTournamentEndHandler(Services services) : _services(services) {}
    /// `isAtStart`: it was found so when the player came to the town.
    void EndTournament(bool isAtStart);

private:
    bool IsResultToBeShown() const;
    Task<> TryShowResult();

    Services _services;
};
