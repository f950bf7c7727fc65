// Lives that are won or bought.
#pragma once
#include "game/economy/shop_rewards.h"

class ILivesAnalyticsEventObserver;
class IUserHealthFacade;

class ShopRewardHealthPointAdapter final : public IShopRewardAdapter {
public:
    ShopRewardHealthPointAdapter(IUserHealthFacade& health, ILivesAnalyticsEventObserver& analytics)
        : _health(health), _analytics(analytics) {}
    bool HandleIfPossible(const ShopProduct& product) override;

private:
    IUserHealthFacade& _health;
    ILivesAnalyticsEventObserver& _analytics;
};

/// Always minutes, whatever the unit says.
class ShopRewardEndlessHealthAdapter final : public IShopRewardAdapter {
public:
    explicit ShopRewardEndlessHealthAdapter(IUserHealthFacade& health) : _health(health) {}
    bool HandleIfPossible(const ShopProduct& product) override;

private:
    IUserHealthFacade& _health;
};
