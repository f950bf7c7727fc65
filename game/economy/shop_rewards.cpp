#include "game/economy/shop_rewards.h"

#include "engine/base/numbers.h"
#include "game/analytics/level_analytics.h"
#include "game/economy/shown_currency.h"
#include "game/economy/user_currency.h"
#include "game/frame/log/logger.h"
#include "game/level/boosters/endless_boosters.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/lives/user_health.h"
#include "game/names/booster_names.h"

#include <algorithm>

void ShopRewardsAdapterComposite::HandleRewards(const std::vector<ShopProduct>& rewards) {
    for (const ShopProduct& reward : rewards)
        if (std::none_of(_adapters.begin(), _adapters.end(), [&](auto* one) { return one->HandleIfPossible(reward); }))
            Logger::LogError(Format("Can't handle reward {0} with count {1}", reward.Type, reward.Count));
    _endlessBoosters.SaveEndlessBooster();
}

bool ShopRewardCurrencyAdapter::HandleIfPossible(const ShopProduct& product) {
    if (!_mapper.HasMapping(product.Type)) return false;
    _wallet.AddCurrency(_mapper.GetCurrencyType(product.Type), product.Count);
    return true;
}

bool ShopRewardBoosterAdapter::HandleIfPossible(const ShopProduct& product) {
    const BoosterNames* booster = BoosterNames::Find(product.Type);
    if (!booster) return false;
    if (product.ProductUnit == ShopProductUnit::Minutes)
        _endlessBoosters.AddTiming(booster->Type, Truncate(product.Count * 60.0));
    else if (product.ProductUnit == ShopProductUnit::Countable)
        _boosters.AddBooster(booster->Type, product.Count);
    return true;
}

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
