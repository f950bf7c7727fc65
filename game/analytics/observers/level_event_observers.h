// How levels begin and end: one event for each start, win and loss, and one whenever a stopped level goes on.
#pragma once
#include "game/analytics/level_analytics.h"
#include "game/analytics/level_window_analytics.h"
#include "game/analytics/observers/base_analytics_event_observer.h"

class IComboCountProvider;
class IDishwareStatisticProvider;
class IKitchenWinConditionStrategy;
class ILevelBoostersStatistic;
class ILevelDurationTimer;
class ILevelGoalProviderComposite;
class IMoneyCountProvider;
class IStageProgressProvider;
class IUsedBoostersProvider;
class IUserDataFacade;
class IVisitorStatisticProvider;
class LevelAnalyticsDataBuilder;
class UserUpgradeDishwareAnalyticsProvider;
struct KitchenLevelModel;

class StartLevelAnalyticsEventObserver final : public IStartLevelAnalyticsEventObserver,
                                               public BaseAnalyticsEventObserver {
public:
    struct Services {
        ILevelGoalProviderComposite& LevelGoalProvider;
        IUserDataFacade& UserDataFacade;
        UserUpgradeDishwareAnalyticsProvider& Upgrades;
        IGameEventsAnalyticsProvider* GameEvents; // null without timed events
        LevelAnalyticsDataBuilder& LevelData;
    };
    StartLevelAnalyticsEventObserver(AnalyticsEventObserverInfrastructure infrastructure, Services services)
        : BaseAnalyticsEventObserver(infrastructure), _services(services) {}
    /// The boosters of this start have been chosen, but not used up.
    void OnEvent(AnalyticsEventType eventType) override;

private:
    ValueMap GetData(const KitchenLevelModel& level) const;
    std::string GetGoalValue(const KitchenLevelModel& level) const;

    Services _services;
};

/// How a level went, for both of its ends.
class BaseCoreLevelResultAnalyticsEventObserver : public BaseAnalyticsEventObserver {
public:
    struct Services {
        IKitchenWinConditionStrategy& WinCondition;
        IMoneyCountProvider& Money;
        IComboCountProvider& Combo;
        IDishwareStatisticProvider& Dishware;
        IVisitorStatisticProvider& Visitors;
        ILevelDurationTimer& LevelTime;
        UserUpgradeDishwareAnalyticsProvider& Upgrades;
        ILevelBoostersStatistic& Boosters;
        IGameEventsAnalyticsProvider* GameEvents; // null without timed events
        LevelAnalyticsDataBuilder& LevelData;
    };
    BaseCoreLevelResultAnalyticsEventObserver(AnalyticsEventObserverInfrastructure infrastructure, Services services)
        : BaseAnalyticsEventObserver(infrastructure), _services(services) {}

protected:
    ValueMap GetData(const KitchenLevelModel& level) const;

private:
    void FillWithService(ValueMap& dataPack) const;
    void FillWithBoosters(ValueMap& dataPack) const;

    Services _services;
};

class WinLevelAnalyticsEventObserver final : public IWinLevelAnalyticsEventObserver,
                                             public BaseCoreLevelResultAnalyticsEventObserver {
public:
    using BaseCoreLevelResultAnalyticsEventObserver::BaseCoreLevelResultAnalyticsEventObserver;
    void OnEvent(AnalyticsEventType eventType) override;
};

/// A level was lost, or left from one of its windows.
class FailLevelCoreAnalyticsEventObserver final : public IFailLevelAnalyticsEventObserver,
                                                  public BaseCoreLevelResultAnalyticsEventObserver {
public:
    FailLevelCoreAnalyticsEventObserver(AnalyticsEventObserverInfrastructure infrastructure, Services services,
                                        IStageProgressProvider& stageProgress)
        : BaseCoreLevelResultAnalyticsEventObserver(infrastructure, services), _stageProgress(stageProgress) {}
    void OnFail(FailReason reason) override;

private:
    IStageProgressProvider& _stageProgress;
};

/// The game was closed in a level; it is heard of at the next start, when nothing is known of that level any more.
class FailLevelMetaAnalyticsEventObserver final : public IFailLevelAnalyticsEventObserver,
                                                  public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void OnFail(FailReason reason) override;
};

class LevelContinueAnalyticsEventObserver final : public ILevelContinueAnalyticsEventObserver,
                                                  public BaseAnalyticsEventObserver {
public:
    struct Services {
        IKitchenWinConditionStrategy& WinCondition;
        UserUpgradeDishwareAnalyticsProvider& Upgrades;
        IUsedBoostersProvider& UsedBoosters;
        LevelAnalyticsDataBuilder& LevelData;
    };
    LevelContinueAnalyticsEventObserver(AnalyticsEventObserverInfrastructure infrastructure, Services services)
        : BaseAnalyticsEventObserver(infrastructure), _services(services) {}
    void OnUseBoosterForContinue(KitchenBoosterType boosterType) override;

private:
    Services _services;
};
