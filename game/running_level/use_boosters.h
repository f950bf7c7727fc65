// What boosters do when they begin to act in a level.
#pragma once
#include "game/level/boosters/booster_state.h"

#include <memory>

class IBoosterConfigs;
class ICustomTimer;
class IFreezeBoosterObserver;
class IFreezeBoosterUpdateManagersComposite;
class IKitchenDishwareMediator;
class IKitchenRestrictionStrategy;
class IKitchenRestrictionStrategyProvider;
class ILevelResultProvider;
class IMainUpdateManager;
class ITimerViewProxyProvider;
class IUsedBoostersProvider;
class IVisitorMoodAssistant;

/// Freezing: visitors, level time and combo stand still for some seconds.
class UseBoosterFreezingStrategy final {
public:
    UseBoosterFreezingStrategy(IFreezeBoosterUpdateManagersComposite& updateManagers,
                               IFreezeBoosterObserver& freezeBooster, ITimerViewProxyProvider& timerViews,
                               IMainUpdateManager& mainUpdateManager, IBoosterConfigs& configs);
    /// One that runs begins anew.
    void EnableBooster();

private:
    void DisableBooster();

    IFreezeBoosterUpdateManagersComposite& _updateManagers;
    IFreezeBoosterObserver& _freezeBooster;
    IBoosterConfigs& _configs;
    std::shared_ptr<ICustomTimer> _timer;
};

/// All others.
class UseBoostersCommonStrategy final : public IUseBoostersCommonStrategy {
public:
    struct Services {
        IKitchenDishwareMediator& Dishware;
        IVisitorMoodAssistant& MoodAssistant;
        IKitchenRestrictionStrategyProvider& Restrictions;
        IUsedBoostersProvider& UsedBoosters;
        ILevelResultProvider& LevelResult;
    };
    explicit UseBoostersCommonStrategy(Services services) : _services(services) {}
    Event<KitchenBoosterType>& OnBoosterUsed() override { return _onBoosterUsed; }
    void Initialize() override;
    void EnableBooster(KitchenBoosterType type) override;

private:
    void Act(KitchenBoosterType type);

    Services _services;
    IKitchenRestrictionStrategy* _restriction = nullptr;
    Event<KitchenBoosterType> _onBoosterUsed;
};

class UseBoosterStrategyComposite final : public IUseBoosterStrategyComposite {
public:
    UseBoosterStrategyComposite(UseBoosterFreezingStrategy& freezing, IUseBoostersCommonStrategy& common)
        : _freezing(freezing), _common(common) {}
    void EnableBooster(KitchenBoosterType type) override;

private:
    UseBoosterFreezingStrategy& _freezing;
    IUseBoostersCommonStrategy& _common;
};
