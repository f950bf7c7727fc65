// What decides about a level, and must know it before it begins.
#pragma once

class IKitchenRestrictionStrategyEventObserver {
public:
    virtual ~IKitchenRestrictionStrategyEventObserver() = default;
    virtual void Initialize() = 0;
};

class ITutorialWinConditionStrategy {
public:
    virtual ~ITutorialWinConditionStrategy() = default;
    virtual void Initialize() = 0;
};

class IUseBoostersCommonStrategy {
public:
    virtual ~IUseBoostersCommonStrategy() = default;
    virtual void Initialize() = 0;
};

class IMoneyCountProvider {
public:
    virtual ~IMoneyCountProvider() = default;
    virtual void Initialize() = 0;
};
