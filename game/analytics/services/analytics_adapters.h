// One adapter for each outside service (engine/device/analytics_services.h) decides what its service hears of an event.
// All get the same events, in the order in which the adapters are bound.
#pragma once
#include "engine/base/value_map.h"
#include "game/analytics/analytics_adapter.h"

#include <vector>

class EventAnalytics;
class IKitchenCoreModelsInformer;
class ILocalSettingsProvider;

class IAnalyticsAdapter {
public:
    virtual ~IAnalyticsAdapter() = default;
    // What an adapter does not know, it ignores.
    virtual void SendEvent(AnalyticsEventType eventType, const ValueMap& parameters) = 0;
    virtual void SendPurchaseEvent(const PurchaseInfo& purchase, const ValueMap& parameters) = 0;
};

/// Sends nothing while analytics is switched off.
class AnalyticsAdapterComposite final : public IAnalyticsAdapterComposite {
public:
    AnalyticsAdapterComposite(std::vector<IAnalyticsAdapter*> adapters, ILocalSettingsProvider& localSettings)
        : _adapters(std::move(adapters)), _localSettings(localSettings) {}
    void SendEvent(AnalyticsEventType eventType, const ValueMap& parameters) override;
    void SendPurchaseEvent(const PurchaseInfo& purchase, const ValueMap& parameters) override;

private:
    std::vector<IAnalyticsAdapter*> _adapters;
    ILocalSettingsProvider& _localSettings;
};

/// For developers, who can watch a level in the log:
///
///     Analytics event: Win
///     Burgers_0042
///     win
///     goalProgress: 350
class LogAnalyticsAdapter final : public IAnalyticsAdapter {
public:
    void SendEvent(AnalyticsEventType eventType, const ValueMap& parameters) override;
    void SendPurchaseEvent(const PurchaseInfo& purchase, const ValueMap& parameters) override;
};

/// Gets every event by its name; those of a level under the name of its kitchen.
class AppMetricaAnalyticsAdapter final : public IAnalyticsAdapter {
public:
    AppMetricaAnalyticsAdapter(EventAnalytics& service, IKitchenCoreModelsInformer& coreModelsInformer)
        : _service(service), _coreModelsInformer(coreModelsInformer) {}
    void SendEvent(AnalyticsEventType eventType, const ValueMap& parameters) override;
    void SendPurchaseEvent(const PurchaseInfo&, const ValueMap&) override {}

private:
    std::string NameOfEvent(AnalyticsEventType eventType) const;

    EventAnalytics& _service;
    IKitchenCoreModelsInformer& _coreModelsInformer;
};
