#include "game/analytics/observers/base_analytics_event_observer.h"

#include "engine/base/boundary.h"
#include "engine/base/log.h"
#include "engine/base/text.h"
#include "game/analytics/observers/analytics_build_helper.h"
#include "game/content/config/what_is_played.h"
#include "game/level/level_parameters.h"

void BaseAnalyticsEventObserver::Tell(const std::function<void()>& call) const {
    Guarded("telling analytics", *this, call);
}

bool BaseAnalyticsEventObserver::CanHandleEvent(const HandledEvents& handled, AnalyticsEventType eventType) {
    if (handled.Contains(eventType)) return true;
    Log::Error(Format("Unhandled analytics event {0}", eventType));
    return false;
}

void BaseAnalyticsEventObserver::SendWithLevel(AnalyticsEventType eventType, const std::string& key,
                                               const ValueMap& data) const {
    ValueMap all{{"lvl", LevelNames().GetLastPlayedLevelName()}};
    for (const auto& [name, value] : data) all[name] = value;
    Analytics().SendEvent(eventType, key, all);
}

std::string BaseAnalyticsEventObserver::CurrentKitchenName() const {
    return NameOf(CoreModelsInformer().CurrentKitchenType());
}

std::string BaseAnalyticsEventObserver::CurrentLevelType() const {
    return AnalyticsBuildHelper::GetAnalyticLevelType(CoreModelsInformer().LevelParametersProvider().LevelType());
}
