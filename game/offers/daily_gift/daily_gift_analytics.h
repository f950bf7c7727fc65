// Tells what the player finds in the boxes of the daily gift, and how far he is in the gifts calendar.
#pragma once
#include "game/analytics/observers/base_analytics_event_observer.h"
#include "game/names/shop_product.h"

class DailyGiftAnalytics final : public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void OnMixBonusEvent(const ShopProduct& gift) {
        Tell([&] { Send("daily_bonus", {{"item", Format("{0}_{1}", gift.Type, gift.Count)}}); });
    }
    /// The calendar has counted a day.
    void OnAddProgressEvent(int progress) {
        Tell([&] { Send("daily_progress", {{"progress", progress}}); });
    }
    /// The player has been asked for so many gems for the days that he has missed.
    void OnPurchaseEvent(bool hasBought, int progress, int gems) {
        Tell([&] { Send("purchase", {{"success", ToYesNo(hasBought)}, {"progress", progress}, {"spends", gems}}); });
    }

private:
    void Send(const char* key, const ValueMap& data) const {
        SendWithLevel(AnalyticsEventType::daily_bonus, key, data);
    }
};
