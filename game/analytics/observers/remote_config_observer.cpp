#include "game/analytics/observers/remote_config_observer.h"

#include "game/analytics/first_session_analytics.h"
#include "game/analytics/user_analytics.h"

void RemoteConfigFacadeAnalyticsObserver::SendLoadLevelEvent(AnalyticsEventType subEvent, bool value) {
    _firstSession.OnEvent(AnalyticsEventType::FirstSession_Loading, {{subEvent, value}});
}

void RemoteConfigFacadeAnalyticsObserver::SendLoadLevelEvent(AnalyticsEventType subEvent, bool value,
                                                             const std::string& version) {
    _firstSession.OnEvent(AnalyticsEventType::FirstSession_Loading, {{subEvent, value}}, version);
}

void RemoteConfigFacadeAnalyticsObserver::SendABTestEvent(const std::string& configVersion) {
    _user.OnABTestEvent(configVersion);
}
