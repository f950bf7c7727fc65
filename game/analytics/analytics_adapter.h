// Everything that the game reports goes through here to all analytics services.
//
// Features do not send events themselves. Each calls an observer, whose interface lies in this folder and has the words
// of the feature; the observer (observers/) makes an event of it. A new observer is a class there and one binding:
//
//     class RateUsWindowAnalyticsEventObserver final : public IRateUsWindowAnalyticsEventObserver,
//                                                      public BaseAnalyticsEventObserver { ...
#pragma once
#include "engine/base/value_map.h"
#include "game/names/analytics_event_type.h"

struct PurchaseInfo;

class IAnalyticsAdapterComposite {
public:
    virtual ~IAnalyticsAdapterComposite() = default;
    virtual void SendEvent(AnalyticsEventType eventType, const ValueMap& parameters) = 0;
    /// Under one key. Nothing is sent when there is nothing to tell.
    void SendEvent(AnalyticsEventType eventType, const std::string& key, const ValueMap& parameters) {
        if (!key.empty() && !parameters.IsEmpty()) SendEvent(eventType, ValueMap{{key, parameters}});
    }
    /// For the services that count money.
    virtual void SendPurchaseEvent(const PurchaseInfo& purchase, const ValueMap& parameters) = 0;
};
