// What analytics is told about levels: how they begin and fail, and what the player uses in them.
#pragma once
#include "game/names/analytics_event_type.h"
#include "game/names/kitchen_booster_type.h"

#include <vector>

class IStartLevelAnalyticsEventObserver {
public:
    virtual ~IStartLevelAnalyticsEventObserver() = default;
    virtual void OnEvent(AnalyticsEventType eventType) = 0;
};

ENUM(FailReason, Undefined = 0, Restriction = 1, LoseCondition = 2, Quit = 3, CloseApp = 4)

class IFailLevelAnalyticsEventObserver {
public:
    virtual ~IFailLevelAnalyticsEventObserver() = default;
    virtual void OnFail(FailReason reason) = 0;
};

class ILivesAnalyticsEventObserver {
public:
    virtual ~ILivesAnalyticsEventObserver() = default;
    virtual void OnEvent(AnalyticsEventType eventType) = 0;
    virtual void OnGetInfinityLives(int minutes) = 0;
};

class IVideoAdsAnalyticsEventObserver {
public:
    virtual ~IVideoAdsAnalyticsEventObserver() = default;
    virtual void OnEvent(AnalyticsEventType eventType) = 0;
};

class IUseBoosterAnalyticsEventObserver {
public:
    virtual ~IUseBoosterAnalyticsEventObserver() = default;
    virtual void OnEvent(AnalyticsEventType eventType, const std::vector<KitchenBoosterType>& boosters) = 0;
};

class IBuyBoosterAnalyticsEventObserver {
public:
    virtual ~IBuyBoosterAnalyticsEventObserver() = default;
    /// The type tells from which window.
    virtual void BuyBooster(AnalyticsEventType eventType, KitchenBoosterType boosterType) = 0;
};
