// Boosters that are won or bought: so many of them, or any number for so many minutes.
#pragma once
#include "game/economy/shop_rewards.h"

class IEndlessBoosterStorage;
class IUserBoosterProvider;

class ShopRewardBoosterAdapter final : public IShopRewardAdapter {
public:
    ShopRewardBoosterAdapter(IUserBoosterProvider& boosters, IEndlessBoosterStorage& endlessBoosters)
        : _boosters(boosters), _endlessBoosters(endlessBoosters) {}
    bool HandleIfPossible(const ShopProduct& product) override;

private:
    IUserBoosterProvider& _boosters;
    IEndlessBoosterStorage& _endlessBoosters;
};
