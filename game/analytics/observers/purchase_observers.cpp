#include "game/analytics/observers/purchase_observers.h"

#include "engine/base/text.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/economy/trade_contract.h"
#include "game/frame/settings/local_settings.h"
#include "game/names/booster_names.h"

// ---- Gems are spent

/// Empty for contracts that are not told.
static std::string NameOfContract(TradeContractType contract) {
    if (contract == TradeContractType::GemsToHealthPoints) return "lifes";
    if (contract == TradeContractType::GemsToCoins) return "upgrades_levels";
    const BoosterNames* booster = BoosterNames::Find(contract);
    return booster ? std::string(booster->Alias) : "";
}

void GemsSpentAnalyticsEventObserver::OnEvent(AnalyticsEventType eventType, const TradeContractModel& contract) {
    Tell([&] {
        if (!CanHandleEvent({{AnalyticsEventType::GemsSpend, "gemsSpend"}}, eventType)) return;
        std::string name = NameOfContract(contract.TradeContractType);
        if (name.empty()) return Analytics().SendEvent(eventType, {});
        int price = contract.GemPrice().value_or(0);
        ValueMap data{{name, LevelNames().GetLevelName()}};
        if (contract.TradeContractType == TradeContractType::GemsToCoins) data["upgrades_count"] = price;
        ValueMap info;
        if (!contract.RewardedProducts.empty()) {
            const ShopProduct& reward = contract.RewardedProducts.front();
            info = {{"gemPrice", price}, {"rewardType", NameOf(reward.Type)}, {"rewardCount", reward.Count}};
        }
        data["additionalInfo"] = info;
        Analytics().SendEvent(eventType, data);
    });
}

// ---- Gems are bought

namespace {

struct FunnelKeys {
    std::string Entry;     // of the event itself
    std::string_view Goal; // of those who came for its sake
};

std::optional<FunnelKeys> KeysOf(AnalyticsEventType eventType) {
    if (const BoosterNames* booster = BoosterNames::Find(eventType))
        return FunnelKeys{std::string(booster->EventAlias), "BuyBooster"};
    switch (eventType) {
    case AnalyticsEventType::IAP: return FunnelKeys{"IAP", "IAP"};
    case AnalyticsEventType::OpenGemsShop: return FunnelKeys{"ShopGems", "OpenGemsShop"};
    case AnalyticsEventType::PressBuyIAPButton: return FunnelKeys{"PushButtonPack", "PressBuyIAPButton"};
    case AnalyticsEventType::Upgrades: return FunnelKeys{"Upgrades", "BuyUpgrades"};
    default: return {};
    }
}

std::string KindOf(GemsShopItemType item) {
    using enum GemsShopItemType;
    if (item >= BoxGems && item <= FridgeGems) return "gems";
    if (item >= Pack1 && item <= Pack6) return "pack";
    return item == Offer ? "offer" : "undefined";
}

} // namespace

void FunnelBuyGemsAnalyticsEventObserver::OnFunnelEvent(const FunnelModel& funnel, AnalyticsEventType step,
                                                        GemsShopItemType item) {
    Tell([&] {
        std::optional<FunnelKeys> wanted = KeysOf(funnel.AnalyticsEventType), done = KeysOf(step);
        if (!wanted || !done) return;
        std::string text = LevelNames().GetLevelName();
        if (funnel.GemsCount > 0) text += Format(",gem_{0}", funnel.GemsCount);
        if (step != AnalyticsEventType::OpenGemsShop) text += "," + NameOf(item);
        Analytics().SendEvent(AnalyticsEventType::Funnel, wanted->Entry,
                              {{std::string(wanted->Goal), ValueMap{{done->Entry, text}}}});
    });
}

void FunnelBuyGemsAnalyticsEventObserver::OnExchangeGemsToBoostersEvent(AnalyticsEventType eventType) {
    Tell([&] {
        if (std::optional<FunnelKeys> keys = KeysOf(eventType))
            Analytics().SendEvent(AnalyticsEventType::Funnel, keys->Entry,
                                  {{"BuyBoosterGem", LevelNames().GetLevelName()}});
    });
}

void FunnelBuyGemsAnalyticsEventObserver::OnFunnelEventCloseGemsShop(const std::string& from, int time) {
    Tell([&] {
        ValueMap status{{"lvl", LevelNames().GetHighestOpenLevelName()}, {"source", from}, {"time", time}};
        Analytics().SendEvent(AnalyticsEventType::Funnel, "bank_window", {{"status", status}});
    });
}

void InAppPurchaseAnalyticsEventObserver::OnEvent(const PurchaseInfo& purchase) {
    Tell([&] {
        if (!purchase.InAppModel || !_localSettings.TestAnalyticsPurchase()) return;
        const InAppPurchaseModel& product = *purchase.InAppModel;
        ValueMap data{{"level", LevelNames().GetLastPlayedLevelName()},
                      {"currency", product.LocalizedPriceView},
                      {"idTransaction", purchase.TransactionId},
                      {"orderId", purchase.OrderId}};
        ValueMap byKind{{KindOf(product.ShopItemType), ValueMap{{product.Id, data}}}};
        ValueMap parameters{{CurrentKitchenName(), byKind}};
        Analytics().SendEvent(AnalyticsEventType::IAP, parameters);
        Analytics().SendPurchaseEvent(purchase, parameters);
    });
}
