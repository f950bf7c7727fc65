// Everything that the game reports goes through here to all analytics services.
#pragma once
#include "engine/base/value_map.h"
#include "game/names/analytics_event_type.h"

class IAnalyticsAdapterComposite {
public:
    virtual ~IAnalyticsAdapterComposite() = default;
    virtual void SendEvent(AnalyticsEventType eventType, const ValueMap& parameters) = 0;
};
