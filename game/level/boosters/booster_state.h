// Which boosters act in the running level, and where that is seen.
#pragma once
#include "game/names/kitchen_booster_type.h"

class IBoosterStateProvider {
public:
    virtual ~IBoosterStateProvider() = default;
    virtual bool IsBoosterActive(KitchenBoosterType type) const = 0;
};

/// The signs of active boosters on an appliance or an order.
class IBoostersEffectView {
public:
    virtual ~IBoostersEffectView() = default;
    virtual void ActivateBoosterEffect(KitchenBoosterType boosterType, bool state) = 0;
    virtual void HideAllEffects() = 0;
};
