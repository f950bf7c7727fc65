// What limits a level: a time, or so many visitors. When the limit is reached, a level whose goal is met is won; any
// other one stops and may go on with a booster.
#pragma once
#include "engine/base/events.h"
#include "game/frame/time/custom_timer.h"
#include "game/names/level_types.h"

#include <map>
#include <vector>

class IBoosterParametersProvider;
class IDataModule;
class IKitchenCoreModelsInformer;
class ILevelTimeUpdateManager;
class ITimerViewProxyProvider;
struct KitchenGlobalModel;

class IKitchenRestrictionStrategy {
public:
    virtual ~IKitchenRestrictionStrategy() = default;
    virtual RestrictionType Type() const = 0;
    /// The limit is reached, and the level has not gone on.
    virtual bool ConditionFulfilled() const = 0;
    virtual Event<>& OnStopSpawnVisitors() = 0;
    virtual Event<RestrictionType>& OnRestrictionFulfilled() = 0;
    virtual Event<RestrictionType>& OnRestore() = 0;
    virtual Event<>& OnRestrictionAlmostFulfilled() = 0;

    // What the queue of visitors tells.
    virtual void VisitorsQueueHasEnded() = 0;
    virtual void AllOrdersDistributed() = 0;

    /// The level goes on.
    virtual void Restore() = 0;
    /// For developers: reaches the limit now.
    virtual void InvokeRestrictionCheat() = 0;
    /// The level begins.
    virtual void RunTimers() = 0;
};

class BaseKitchenRestrictionStrategy : public IKitchenRestrictionStrategy {
public:
    bool ConditionFulfilled() const override { return _conditionFulfilled; }
    Event<>& OnStopSpawnVisitors() override { return _onStopSpawnVisitors; }
    Event<RestrictionType>& OnRestrictionFulfilled() override { return _onRestrictionFulfilled; }
    Event<RestrictionType>& OnRestore() override { return _onRestore; }
    Event<>& OnRestrictionAlmostFulfilled() override { return _onRestrictionAlmostFulfilled; }
    void VisitorsQueueHasEnded() override {}
    void AllOrdersDistributed() override {}
    void Restore() override;
    void RunTimers() override {}

protected:
    void Fulfill();

private:
    bool _conditionFulfilled = false;
    Event<> _onStopSpawnVisitors, _onRestrictionAlmostFulfilled;
    Event<RestrictionType> _onRestrictionFulfilled, _onRestore;
};

/// Its last seconds are announced, and some time before them nobody new comes any more.
class TimeKitchenRestrictionStrategy final : public BaseKitchenRestrictionStrategy {
public:
    struct Services {
        IKitchenCoreModelsInformer& Informer;
        IDataModule& DataModule;
        IBoosterParametersProvider& BoosterParameters;
        KitchenGlobalModel& GlobalModel;
        ITimerViewProxyProvider& TimerViews;
        ILevelTimeUpdateManager& LevelTime;
    };
    explicit TimeKitchenRestrictionStrategy(Services services);
    RestrictionType Type() const override { return RestrictionType::Time; }
    void Restore() override;
    void InvokeRestrictionCheat() override { End(); }
    void RunTimers() override;

private:
    void RunTimers(float time);
    void End();

    Services _services;
    CustomTimerWithView _mainTimer;
    CustomTimer _additionalTimer, _warningTimer;
};

class IKitchenRestrictionStrategyProvider {
public:
    virtual ~IKitchenRestrictionStrategyProvider() = default;
    /// That of the level. When there is none, a line in the log, and the one of visitors: every level must end.
    virtual IKitchenRestrictionStrategy* Get() = 0;
};

class KitchenRestrictionStrategyProvider final : public IKitchenRestrictionStrategyProvider {
public:
    KitchenRestrictionStrategyProvider(IKitchenCoreModelsInformer& informer,
                                       const std::vector<IKitchenRestrictionStrategy*>& strategies);
    IKitchenRestrictionStrategy* Get() override;

private:
    IKitchenCoreModelsInformer& _informer;
    std::map<RestrictionType, IKitchenRestrictionStrategy*> _strategies;
};

class ILevelDurationTimer {
public:
    virtual ~ILevelDurationTimer() = default;
    /// Seconds, without those in which the level stood still.
    virtual float TimeSpent() const = 0;
};

class LevelDurationTimer final : public CustomTickableObject, public ILevelDurationTimer {
public:
    explicit LevelDurationTimer(ILevelTimeUpdateManager& levelTime);
    float TimeSpent() const override { return _timeSpent; }
    void Tick(float deltaTime) override { _timeSpent += deltaTime; }

private:
    float _timeSpent = 0;
};
