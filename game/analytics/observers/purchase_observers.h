// How players come to buy, and what they spend.
#pragma once
#include "game/analytics/gems_spent_analytics.h"
#include "game/analytics/observers/base_analytics_event_observer.h"
#include "game/analytics/purchase_analytics.h"

class ILocalSettingsProvider;

class GemsSpentAnalyticsEventObserver final : public IGemsSpentAnalyticsEventObserver,
                                              public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void OnEvent(AnalyticsEventType eventType, const TradeContractModel& contract) override;
};

class FunnelBuyGemsAnalyticsEventObserver final : public IFunnelBuyGemsAnalyticsEventObserver,
                                                  public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void OnFunnelEvent(const FunnelModel& funnel, AnalyticsEventType step, GemsShopItemType item) override;
    void OnExchangeGemsToBoostersEvent(AnalyticsEventType eventType) override;
    void OnFunnelEventCloseGemsShop(const std::string& from, int time) override;
};

class InAppPurchaseAnalyticsEventObserver final : public IInAppPurchaseAnalyticsEventObserver,
                                                  public BaseAnalyticsEventObserver {
public:
    InAppPurchaseAnalyticsEventObserver(AnalyticsEventObserverInfrastructure infrastructure,
                                        ILocalSettingsProvider& localSettings)
        : BaseAnalyticsEventObserver(infrastructure), _localSettings(localSettings) {}
    void OnEvent(const PurchaseInfo& purchase) override;

private:
    ILocalSettingsProvider& _localSettings;
};
