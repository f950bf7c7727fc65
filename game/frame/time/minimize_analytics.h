// How often players leave the game in the middle of a level.
#pragma once
#include "game/names/analytics_event_type.h"

class IApplicationMinimizeStatisticProvider {
public:
    virtual ~IApplicationMinimizeStatisticProvider() = default;
    virtual void OnMinimize() = 0;
};

class IApplicationMinimizeEventObserver {
public:
    virtual ~IApplicationMinimizeEventObserver() = default;
    virtual void OnEvent(AnalyticsEventType eventType) = 0;
};
