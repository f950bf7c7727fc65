// Tells how remote configuration went.
#pragma once
#include "game/names/analytics_event_type.h"

#include <string>

class IFirstSessionAnalyticsEventObserver;
class IUserAnalyticsEventObserver;

class IRemoteConfigFacadeAnalyticsObserver {
public:
    virtual ~IRemoteConfigFacadeAnalyticsObserver() = default;
    virtual void SendLoadLevelEvent(AnalyticsEventType subEvent, bool value) = 0;
    virtual void SendLoadLevelEvent(AnalyticsEventType subEvent, bool value, const std::string& version) = 0;
    /// The version of the configuration is the player's test group.
    virtual void SendABTestEvent(const std::string& configVersion) = 0;
};

class RemoteConfigFacadeAnalyticsObserver final : public IRemoteConfigFacadeAnalyticsObserver {
public:
    RemoteConfigFacadeAnalyticsObserver(IFirstSessionAnalyticsEventObserver& firstSession,
                                        IUserAnalyticsEventObserver& user)
        : _firstSession(firstSession), _user(user) {}
    void SendLoadLevelEvent(AnalyticsEventType subEvent, bool value) override;
    void SendLoadLevelEvent(AnalyticsEventType subEvent, bool value, const std::string& version) override;
    void SendABTestEvent(const std::string& configVersion) override;

private:
    IFirstSessionAnalyticsEventObserver& _firstSession;
    IUserAnalyticsEventObserver& _user;
};
