// What analytics is told about the shops: how players come to buy, and what.
#pragma once
#include "game/names/analytics_event_type.h"
#include "game/names/gems_shop_item_type.h"
#include "game/names/kitchen_name_type.h"

#include <string>

struct FunnelModel;
struct PurchaseInfo;
struct UpgradeDishwareModel;

/// The way to a purchase of gems.
class IFunnelBuyGemsAnalyticsEventObserver {
public:
    virtual ~IFunnelBuyGemsAnalyticsEventObserver() = default;
    /// One step on it: OpenGemsShop, PressBuyIAPButton or IAP. The item is None until the player has chosen one.
    virtual void OnFunnelEvent(const FunnelModel& funnel, AnalyticsEventType step, GemsShopItemType item) = 0;
    virtual void OnExchangeGemsToBoostersEvent(AnalyticsEventType eventType) = 0;
    /// After so many seconds.
    virtual void OnFunnelEventCloseGemsShop(const std::string& from, int time) = 0;
};

/// Something has been bought with money.
class IInAppPurchaseAnalyticsEventObserver {
public:
    virtual ~IInAppPurchaseAnalyticsEventObserver() = default;
    virtual void OnEvent(const PurchaseInfo& purchase) = 0;
};

/// The same for the service that finds out which advert has brought the player. It hears of it also when analytics is
/// switched off.
class IAppsFlyerEventObserver {
public:
    virtual ~IAppsFlyerEventObserver() = default;
    virtual void OnEvent(const PurchaseInfo& purchase) = 0;
};

/// A better appliance has been bought.
class IBaseUpgradeDishwareAnalyticsEventObserver {
public:
    virtual ~IBaseUpgradeDishwareAnalyticsEventObserver() = default;
    virtual void OnEvent(KitchenNameType kitchen, const UpgradeDishwareModel& upgrade, int grade, int coinsPrice,
                         int gemsPrice) = 0;
};
