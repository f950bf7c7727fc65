#include "game/level/lives/lives_reward.h"

#include "game/analytics/level_analytics.h"
#include "game/level/lives/user_health.h"

bool ShopRewardHealthPointAdapter::HandleIfPossible(const ShopProduct& product) {
    if (product.Type != ShopProductType::HP) return false;
    _health.ChangeHealth(product.Count, ChangeHeathReason::ShopBuy);
    _analytics.OnEvent(AnalyticsEventType::LivesBought);
    return true;
}

bool ShopRewardEndlessHealthAdapter::HandleIfPossible(const ShopProduct& product) {
    if (product.Type != ShopProductType::EndlessLives) return false;
    _health.AddEndlessHealthDuration(static_cast<float>(product.Count) * 60);
    return true;
}
