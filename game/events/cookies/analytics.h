// What analytics is told of the cookie jar: its window, and what players do who are about to lose what is in it.
#pragma once
#include "game/analytics/observers/base_analytics_event_observer.h"
#include "game/names/window_type.h"

class IRunningEventsStrategyProvider;

class CookieJarAnalyticsEventObserver final : public BaseAnalyticsEventObserver {
public:
    CookieJarAnalyticsEventObserver(AnalyticsEventObserverInfrastructure infrastructure,
                                    IRunningEventsStrategyProvider& events)
        : BaseAnalyticsEventObserver(infrastructure), _events(events) {}
    void SendMainWindowAction(bool autoOpen, bool playClick);
    /// Nothing while the jar is empty.
    void SendFailWindowAction(WindowType windowType, bool closeBtnClick);

private:
    IRunningEventsStrategyProvider& _events;
};
