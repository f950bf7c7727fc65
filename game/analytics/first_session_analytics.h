// Measures the first minutes of a new player, step by step. Says nothing once his first session is over.
#pragma once
#include "engine/base/ordered_map.h"
#include "game/names/analytics_event_type.h"

#include <string>

class IFirstSessionAnalyticsEventObserver {
public:
    virtual ~IFirstSessionAnalyticsEventObserver() = default;
    virtual void OnEvent(AnalyticsEventType eventType, const OrderedMap<AnalyticsEventType, bool>& parameters) = 0;
    virtual void OnEvent(AnalyticsEventType eventType,
                         const OrderedMap<AnalyticsEventType, std::string>& parameters) = 0;
    /// The same for one version of the configuration.
    virtual void OnEvent(AnalyticsEventType eventType, const OrderedMap<AnalyticsEventType, bool>& parameters,
                         const std::string& version) = 0;
};
