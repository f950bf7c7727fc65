// Tells how remote configuration went.
#pragma once
#include "game/names/analytics_event_type.h"

#include <string>

class IRemoteConfigFacadeAnalyticsObserver {
public:
    virtual ~IRemoteConfigFacadeAnalyticsObserver() = default;
    virtual void SendLoadLevelEvent(AnalyticsEventType subEvent, bool value) = 0;
    virtual void SendLoadLevelEvent(AnalyticsEventType subEvent, bool value, const std::string& version) = 0;
    /// The version of the configuration is the player's test group.
    virtual void SendABTestEvent(const std::string& configVersion) = 0;
};
