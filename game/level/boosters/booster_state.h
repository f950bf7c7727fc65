// Which boosters act in the running level, how one begins to, and where that is seen.
#pragma once
#include "engine/base/events.h"
#include "game/names/kitchen_booster_type.h"

class IBoosterStateProvider {
public:
    virtual ~IBoosterStateProvider() = default;
    virtual bool IsBoosterActive(KitchenBoosterType type) const = 0;
};

/// What boosters do when they begin to act.
class IUseBoosterStrategyComposite {
public:
    virtual ~IUseBoosterStrategyComposite() = default;
    virtual void EnableBooster(KitchenBoosterType type) = 0;
};

/// All boosters but Freezing.
class IUseBoostersCommonStrategy {
public:
    virtual ~IUseBoostersCommonStrategy() = default;
    virtual Event<KitchenBoosterType>& OnBoosterUsed() = 0;
    virtual void Initialize() = 0;
    virtual void EnableBooster(KitchenBoosterType type) = 0;
};

/// The signs of active boosters on an appliance or an order.
class IBoostersEffectView {
public:
    virtual ~IBoostersEffectView() = default;
    virtual void ActivateBoosterEffect(KitchenBoosterType boosterType, bool state) = 0;
    virtual void HideAllEffects() = 0;
};
