#include "game/economy/purchases/purchasing_adapter.h"

#include "engine/base/dates.h"
#include "engine/data/database.h"
#include "engine/device/analytics_services.h"
#include "game/analytics/purchase_analytics.h"
#include "game/economy/animated_counter.h"
#include "game/economy/trade_contract.h"
#include "game/frame/log/logger.h"
#include "game/frame/settings/local_settings.h"
#include "game/storage/granted_purchases.h"
#include "game/storage/payment_history.h"

#include <algorithm>
#include <utility>

// ---- Granting

bool PurchasingAdapter::TryProcessPurchase(const PurchaseInfo& purchase) {
    if (!purchase.InAppModel) return false;
    bool isGranted = false;
    _save.SaveTogether("a purchase", [&] {
        isGranted = Grant(*purchase.InAppModel);
        if (isGranted) _granted.Add(purchase.TransactionId);
    });
    if (!isGranted) Logger::LogError(Format("Nothing can be given for the purchase of {0}", purchase.ProductId));
    return isGranted;
}

bool PurchasingAdapter::Grant(InAppPurchaseModel& product) {
    if (product.ContractType != TradeContractType::None) return _tradeShop.TryExchange(product.ContractType);
    if (!Give(product)) return false;
    _payments.AddPayment(product.BasePrice, product.Id, DeviceClock::Now());
    return true;
}

bool PurchasingAdapter::Give(InAppPurchaseModel& product) {
    auto seller = std::ranges::find(_sellers, product.ShopItemType, &IProductSeller::SoldType);
    if (seller == _sellers.end()) return _gemsShop.ApplyRewards(product);
    product.Brought = (*seller)->Give(product);
    return !product.Brought.empty();
}

// ---- Telling

bool PurchasingAdapterAnalyticsDecorator::TryProcessPurchase(const PurchaseInfo& purchase) {
    if (!_inner.TryProcessPurchase(purchase)) return false;
    Logger::Log("!!!! PurchasingAdapterAnalyticsDecorator -- TryProcessPurchase - true");
    _analytics.OnEvent(purchase);
    return true;
}

bool PurchasingAdapterFunnelAnalyticsDecorator::TryProcessPurchase(const PurchaseInfo& purchase) {
    if (!_inner.TryProcessPurchase(purchase)) return false;
    InAppPurchaseModel& product = *purchase.InAppModel;
    if (product.FunnelModel.AnalyticsEventType == AnalyticsEventType::None) return true;
    FunnelModel funnel = std::exchange(product.FunnelModel, {});
    if (!_localSettings.TestAnalyticsPurchase())
        _analytics.OnFunnelEvent(funnel, AnalyticsEventType::IAP, product.ShopItemType);
    return true;
}

bool PurchasingAdapterApplyCountDecorator::TryProcessPurchase(const PurchaseInfo& purchase) {
    if (!_inner.TryProcessPurchase(purchase)) return false;
    _counters.UpdateCounters();
    return true;
}

bool PurchasingAdapterYandexRevenueDecorator::TryProcessPurchase(const PurchaseInfo& purchase) {
    if (!_inner.TryProcessPurchase(purchase)) return false;
    _service.ReportRevenue({purchase.PurchasePrice, purchase.PurchaseCurrency, purchase.TransactionId},
                           purchase.ProductId);
    return true;
}

bool PurchasingAdapterAppsFlyerDecorator::TryProcessPurchase(const PurchaseInfo& purchase) {
    bool isGranted = _inner.TryProcessPurchase(purchase);
    if (isGranted) _attribution.OnEvent(purchase);
    Logger::Log(
        Format("!!! PurchasingAdapterAppsFlyerDecorator TryProcessPurchase - {0}", isGranted ? "true" : "false"));
    return isGranted;
}
