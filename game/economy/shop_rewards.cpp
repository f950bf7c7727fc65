#include "game/economy/shop_rewards.h"

#include "game/economy/shown_currency.h"
#include "game/economy/user_currency.h"
#include "game/frame/log/logger.h"

#include <algorithm>

void ShopRewardsAdapterComposite::HandleRewards(const std::vector<ShopProduct>& rewards) {
    for (const ShopProduct& reward : rewards)
        if (std::none_of(_adapters.begin(), _adapters.end(), [&](auto* one) { return one->HandleIfPossible(reward); }))
            Logger::LogError(Format("Can't handle reward {0} with count {1}", reward.Type, reward.Count));
}

bool ShopRewardCurrencyAdapter::HandleIfPossible(const ShopProduct& product) {
    if (!_mapper.HasMapping(product.Type)) return false;
    _wallet.AddCurrency(_mapper.GetCurrencyType(product.Type), product.Count);
    return true;
}
