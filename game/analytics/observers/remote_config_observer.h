// How remote configuration went is a part of the first session; its version is the player's test group.
#pragma once
#include "game/analytics/remote_config_analytics.h"

class IFirstSessionAnalyticsEventObserver;
class IUserAnalyticsEventObserver;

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
