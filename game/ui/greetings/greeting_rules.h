// Whether something may greet the player now. Some things greet only once: a yes is remembered, so nobody asks without
// need.
#pragma once
#include "game/ui/greetings/queue_config.h"

#include <map>
#include <vector>

class ICanGiveEndlessLifeChecker;
class IDailyGiftAvailabilityProvider;
class IEnableLogChecker;
class ILeaderboardConfigProvider;
class ILeaderboardModel;
class ILeaderboardModelInformer;
class ILeaderboardModelLoader;
class ILeaderboardRewardsGiver;
class ILevelEventAvailabilityProvider;
class ILevelResultProvider;
class IOfferAdaptiveShowPoint;
class IPiggyBankInformer;
class IPiggyBankInspector;
class IPiggyBankLoader;
class IPiggyBankModel;
class IRuntimeGameEventProvider;
class ISessionWindowsProvider;
class ITournamentBoatInformer;
class ITournamentBoatLeagueInformer;
class ITournamentBoatPlayerInformer;

/// The rules of one feature for its own windows.
class ICanShowWindowElementChecker {
public:
    virtual ~ICanShowWindowElementChecker() = default;
    virtual std::vector<WindowType> AvailableElementToCheck() const = 0;
    virtual bool CanShow(WindowType windowType) = 0;
};

class ICanShowQueueElementChecker {
public:
    virtual ~ICanShowQueueElementChecker() = default;
    virtual bool CanShow(const QueueElement& element) = 0;
    virtual bool CanShow(const WindowQueueElementConfigAsset& element) = 0;
};

/// A window without a rule greets whenever it is there.
class CanShowQueueElementChecker final : public ICanShowQueueElementChecker {
public:
    struct Services {
        ILevelEventAvailabilityProvider& LevelEvents;
        IDailyGiftAvailabilityProvider& DailyGift;
        ISessionWindowsProvider& SessionWindows;
        ITutorialFacade& Tutorials;
        IRuntimeGameEventProvider& GameEvents;
        ICanGiveEndlessLifeChecker& EndlessLife;
        IPiggyBankInspector& PiggyBankInspector;
        IPiggyBankModel& PiggyBankModel;
        IPiggyBankLoader& PiggyBankLoader;
        IPiggyBankInformer& PiggyBankInformer;
        IOfferAdaptiveShowPoint& OfferShowPoint;
    };
    /// Of two rules for one window the latter counts.
    CanShowQueueElementChecker(Services services, const std::vector<ICanShowWindowElementChecker*>& checkers);
    bool CanShow(const QueueElement& element) override;
    bool CanShow(const WindowQueueElementConfigAsset& element) override;

private:
    bool CanShowWindow(WindowType windowType);
    bool CanShowPiggyBank();
    bool CanShowPiggyBankPromo();
    bool CanShowRateUs();
    bool CanStartTutorial(TutorialStartEventType startEventType);
    bool CanShowGameEvent(const QueueElement& element);

    Services _services;
    std::map<WindowType, ICanShowWindowElementChecker*> _checkers;
};

class CanShowTournamentBoatElementChecker final : public ICanShowWindowElementChecker {
public:
    CanShowTournamentBoatElementChecker(ITournamentBoatInformer& boatInformer,
                                        ITournamentBoatLeagueInformer& leagueInformer,
                                        ITournamentBoatPlayerInformer& playerInformer, IEnableLogChecker& logChecker)
        : _boatInformer(boatInformer),
          _leagueInformer(leagueInformer),
          _playerInformer(playerInformer),
          _logChecker(logChecker) {}
    std::vector<WindowType> AvailableElementToCheck() const override;
    bool CanShow(WindowType windowType) override;

private:
    bool CanShowStart();
    bool CanShowQualification();
    bool CanShowEnd();
    bool CanShowLeaders();
    void Tell(const std::string& line) const;

    ITournamentBoatInformer& _boatInformer;
    ITournamentBoatLeagueInformer& _leagueInformer;
    ITournamentBoatPlayerInformer& _playerInformer;
    IEnableLogChecker& _logChecker;
};

class CanShowWindowElementCheckerLeaderboard final : public ICanShowWindowElementChecker {
public:
    CanShowWindowElementCheckerLeaderboard(ILeaderboardModel& model, ILeaderboardModelLoader& loader,
                                           ILeaderboardRewardsGiver& rewardsGiver, ILeaderboardModelInformer& informer,
                                           ILeaderboardConfigProvider& config, ILevelResultProvider& levelResult)
        : _model(model),
          _loader(loader),
          _rewardsGiver(rewardsGiver),
          _informer(informer),
          _config(config),
          _levelResult(levelResult) {}
    std::vector<WindowType> AvailableElementToCheck() const override;
    bool CanShow(WindowType windowType) override;

private:
    bool CanShowQualification();
    bool CanShowTable();

    ILeaderboardModel& _model;
    ILeaderboardModelLoader& _loader;
    ILeaderboardRewardsGiver& _rewardsGiver;
    ILeaderboardModelInformer& _informer;
    ILeaderboardConfigProvider& _config;
    ILevelResultProvider& _levelResult;
};
