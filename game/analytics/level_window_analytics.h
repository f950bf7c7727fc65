// What analytics is told about the windows after a level: whether the player goes on or gives up, and what that costs.
#pragma once
#include "engine/base/value_map.h"
#include "game/names/analytics_event_type.h"
#include "game/names/kitchen_booster_type.h"
#include "game/names/shop_product.h"
#include "game/names/window_type.h"

#include <vector>

class IWinLevelAnalyticsEventObserver {
public:
    virtual ~IWinLevelAnalyticsEventObserver() = default;
    virtual void OnEvent(AnalyticsEventType eventType) = 0;
};

class ILevelContinueAnalyticsEventObserver {
public:
    virtual ~ILevelContinueAnalyticsEventObserver() = default;
    virtual void OnUseBoosterForContinue(KitchenBoosterType boosterType) = 0;
};

class IUseStartBoosterAnalyticsEventObserver {
public:
    virtual ~IUseStartBoosterAnalyticsEventObserver() = default;
    virtual void OnEvent(AnalyticsEventType eventType, KitchenBoosterType boosterType) = 0;
};

// ---- Timed events

class IGameEventsAnalyticsProvider {
public:
    virtual ~IGameEventsAnalyticsProvider() = default;
    /// One entry for each that runs.
    virtual ValueList GetEventsData() = 0;
};
