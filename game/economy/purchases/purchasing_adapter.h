// Gives the player what he has paid for, and tells those who count it. The steps follow each other from the inside out:
// the purchase is granted, then each decorator does its own; after a false none does anything.
#pragma once
#include "game/economy/purchases/in_app_purchases.h"

class Database;
class EventAnalytics;
class GrantedPurchases;
class IAnimatedCounterViewComposite;
class IAppsFlyerEventObserver;
class IFunnelBuyGemsAnalyticsEventObserver;
class IInAppPurchaseAnalyticsEventObserver;
class ILocalSettingsProvider;
class ITradeShopFacade;
class IUserPaymentHistoryProvider;

class IPurchasingAdapter {
public:
    virtual ~IPurchasingAdapter() = default;
    /// For a purchase that has not been granted yet. False when there is nothing that could be given for it.
    virtual bool TryProcessPurchase(const PurchaseInfo& purchase) = 0;
};

class PurchasingAdapter final : public IPurchasingAdapter {
public:
    PurchasingAdapter(IGemsShopFacade& gemsShop, ITradeShopFacade& tradeShop,
                      const std::vector<IProductSeller*>& sellers, IUserPaymentHistoryProvider& payments,
                      GrantedPurchases& granted, Database& save)
        : _gemsShop(gemsShop),
          _tradeShop(tradeShop),
          _sellers(sellers),
          _payments(payments),
          _granted(granted),
          _save(save) {}
    bool TryProcessPurchase(const PurchaseInfo& purchase) override;

private:
    bool Grant(InAppPurchaseModel& product);
    bool Give(InAppPurchaseModel& product);

    IGemsShopFacade& _gemsShop;
    ITradeShopFacade& _tradeShop;
    std::vector<IProductSeller*> _sellers;
    IUserPaymentHistoryProvider& _payments;
    GrantedPurchases& _granted;
    Database& _save;
};

class PurchasingAdapterAnalyticsDecorator final : public IPurchasingAdapter {
public:
    PurchasingAdapterAnalyticsDecorator(IPurchasingAdapter& inner, IInAppPurchaseAnalyticsEventObserver& analytics)
        : _inner(inner), _analytics(analytics) {}
    bool TryProcessPurchase(const PurchaseInfo& purchase) override;

private:
    IPurchasingAdapter& _inner;
    IInAppPurchaseAnalyticsEventObserver& _analytics;
};

/// The way on which the player came to the shop ends here.
class PurchasingAdapterFunnelAnalyticsDecorator final : public IPurchasingAdapter {
public:
    PurchasingAdapterFunnelAnalyticsDecorator(IPurchasingAdapter& inner,
                                              IFunnelBuyGemsAnalyticsEventObserver& analytics,
                                              ILocalSettingsProvider& localSettings)
        : _inner(inner), _analytics(analytics), _localSettings(localSettings) {}
    bool TryProcessPurchase(const PurchaseInfo& purchase) override;

private:
    IPurchasingAdapter& _inner;
    IFunnelBuyGemsAnalyticsEventObserver& _analytics;
    ILocalSettingsProvider& _localSettings;
};

/// All counters on the screen run to what the player has now.
class PurchasingAdapterApplyCountDecorator final : public IPurchasingAdapter {
public:
    PurchasingAdapterApplyCountDecorator(IPurchasingAdapter& inner, IAnimatedCounterViewComposite& counters)
        : _inner(inner), _counters(counters) {}
    bool TryProcessPurchase(const PurchaseInfo& purchase) override;

private:
    IPurchasingAdapter& _inner;
    IAnimatedCounterViewComposite& _counters;
};

class PurchasingAdapterYandexRevenueDecorator final : public IPurchasingAdapter {
public:
    PurchasingAdapterYandexRevenueDecorator(IPurchasingAdapter& inner, EventAnalytics& service)
        : _inner(inner), _service(service) {}
    bool TryProcessPurchase(const PurchaseInfo& purchase) override;

private:
    IPurchasingAdapter& _inner;
    EventAnalytics& _service;
};

class PurchasingAdapterAppsFlyerDecorator final : public IPurchasingAdapter {
public:
    PurchasingAdapterAppsFlyerDecorator(IPurchasingAdapter& inner, IAppsFlyerEventObserver& attribution)
        : _inner(inner), _attribution(attribution) {}
    bool TryProcessPurchase(const PurchaseInfo& purchase) override;

private:
    IPurchasingAdapter& _inner;
    IAppsFlyerEventObserver& _attribution;
};
