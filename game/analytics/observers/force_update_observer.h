// How players fare who must get a newer version of the game.
#pragma once
#include "game/analytics/force_update_analytics.h"
#include "game/analytics/observers/base_analytics_event_observer.h"

class IForceUpdateInformer;

class ForceUpdateAnalyticsEventObserver final : public IForceUpdateAnalyticsEventObserver,
                                                public BaseAnalyticsEventObserver {
public:
    ForceUpdateAnalyticsEventObserver(AnalyticsEventObserverInfrastructure infrastructure,
                                      IForceUpdateInformer& forceUpdate)
        : BaseAnalyticsEventObserver(infrastructure), _forceUpdate(forceUpdate) {}
    void SendOpenWindowEvent() override { SendWithVersions("window"); }
    void SendClickUpdateButtonEvent() override { SendWithVersions("button"); }
    void SendLoadStartEvent() override { Send("StartLoadVersion"); }
    void SendLoadEndEvent() override { Send("EndLoadVersion"); }
    void SendLoadErrorEvent() override { Send("ErrorLoadVersion"); }

private:
    void SendWithVersions(const std::string& what) const;
    void Send(const std::string& what) const;

    IForceUpdateInformer& _forceUpdate;
};
