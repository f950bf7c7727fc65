#include "game/analytics/remote_config_analytics.h"

#include "game/analytics/first_session_analytics.h"
#include "game/analytics/user_analytics.h"

namespace {

OrderedMap<AnalyticsEventType, bool> Pair(AnalyticsEventType subEvent, bool value) {
    OrderedMap<AnalyticsEventType, bool> parameters;
    parameters[subEvent] = value;
    return parameters;
}

} // namespace

void RemoteConfigFacadeAnalyticsObserver::SendLoadLevelEvent(AnalyticsEventType subEvent, bool value) {
    _firstSession.OnEvent(AnalyticsEventType::FirstSession_Loading, Pair(subEvent, value));
}

void RemoteConfigFacadeAnalyticsObserver::SendLoadLevelEvent(AnalyticsEventType subEvent, bool value,
                                                             const std::string& version) {
    _firstSession.OnEvent(AnalyticsEventType::FirstSession_Loading, Pair(subEvent, value), version);
}

void RemoteConfigFacadeAnalyticsObserver::SendABTestEvent(const std::string& configVersion) {
    _user.OnABTestEvent(configVersion);
}
