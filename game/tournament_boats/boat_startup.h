// What drives the races outside their windows: the configuration has come, the player is back in the town or leaves it,
// and a level is won.
#pragma once
#include "game/frame/signals/signals.h"
#include "game/level/win_listener.h"

class IProgressProvider;
class ITournamentBoatQualificationChecker;
class TournamentBoatAnalyticsEventObserver;
class TournamentBoatAvailableLevelChecker;
class TournamentBoatCalendar;
class TournamentBoatConfigsInformer;
class TournamentBoatInformer;
class TournamentBoatLeagueService;
class TournamentBoatPlayerModelApplicator;
class TournamentBoatTimer;

class TournamentBoatRunner final : public IRemoteConfigLoadListener, public ISceneReadyListener {
public:
    struct Services {
        TournamentBoatConfigsInformer& Configs;
        TournamentBoatCalendar& Calendar;
        TournamentBoatAvailableLevelChecker& LevelChecker;
        TournamentBoatInformer& Informer;
        TournamentBoatPlayerModelApplicator& Player;
        TournamentBoatLeagueService& League;
        TournamentBoatTimer& Timer;
        ITournamentBoatQualificationChecker& Qualification;
        TournamentBoatAnalyticsEventObserver& Analytics;
    };
    explicit TournamentBoatRunner(const Services& services) : _services(services) {}
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const RemoteConfigLoadSignal&) override;
    void NotifySignal(const SceneReadySignal& signal) override;

private:
    void InitTournamentBoatModule();
    void UpdateTournamentState();

    Services _services;
};

/// Each won level drives the boat of the player.
class TournamentBoatAddPointsCoreGame final : public IKitchenWinEventListener, public ISceneReadyListener {
public:
    TournamentBoatAddPointsCoreGame(TournamentBoatInformer& informer, TournamentBoatPlayerModelApplicator& player,
                                    TournamentBoatLeagueService& league, TournamentBoatConfigsInformer& configs)
        : _informer(informer), _player(player), _league(league), _configs(configs) {}
    void OnWinLevel(const LevelResultModel& levelResult) override;
    bool IsSingleSignalTracked() const override { return false; }
    /// Whoever leaves the town has seen how his race stands.
    void NotifySignal(const SceneReadySignal& signal) override;

private:
    TournamentBoatInformer& _informer;
    TournamentBoatPlayerModelApplicator& _player;
    TournamentBoatLeagueService& _league;
    TournamentBoatConfigsInformer& _configs;
};

class ITournamentBoatQualificationChecker {
public:
    virtual ~ITournamentBoatQualificationChecker() = default;
    /// The level by which the player joins the next race has been won.
    virtual bool CheckQualificationIsFinished() = 0;
};

class TournamentBoatQualificationChecker final : public ITournamentBoatQualificationChecker {
public:
    TournamentBoatQualificationChecker(IProgressProvider& levels, TournamentBoatPlayerModelApplicator& player)
        : _levels(levels), _player(player) {}
    bool CheckQualificationIsFinished() override;

private:
    IProgressProvider& _levels;
    TournamentBoatPlayerModelApplicator& _player;
};
