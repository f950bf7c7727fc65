// Turns rewards into what the player owns. Everything that the game gives away or sells comes through here:
//
//     _rewards.HandleRewards(contract->RewardedProducts);
//
// A reward is given first and flies to its counter afterwards, so that nobody loses it by closing the game.
#pragma once
#include "game/names/shop_product.h"

#include <vector>

class ICurrencyTypeMapper;
class IUserCurrencyProvider;

class IShopRewardsAdapterComposite {
public:
    virtual ~IShopRewardsAdapterComposite() = default;
    virtual void HandleRewards(const std::vector<ShopProduct>& rewards) = 0;
};

/// Gives one kind of reward.
class IShopRewardAdapter {
public:
    virtual ~IShopRewardAdapter() = default;
    /// False when the product is of another kind.
    virtual bool HandleIfPossible(const ShopProduct& product) = 0;
};

/// Each product is given by the first adapter that can; what none can give is told in the log and left out.
class ShopRewardsAdapterComposite final : public IShopRewardsAdapterComposite {
public:
    explicit ShopRewardsAdapterComposite(std::vector<IShopRewardAdapter*> adapters) : _adapters(std::move(adapters)) {}
    void HandleRewards(const std::vector<ShopProduct>& rewards) override;

private:
    std::vector<IShopRewardAdapter*> _adapters;
};

class ShopRewardCurrencyAdapter final : public IShopRewardAdapter {
public:
    ShopRewardCurrencyAdapter(IUserCurrencyProvider& wallet, ICurrencyTypeMapper& mapper)
        : _wallet(wallet), _mapper(mapper) {}
    bool HandleIfPossible(const ShopProduct& product) override;

private:
    IUserCurrencyProvider& _wallet;
    ICurrencyTypeMapper& _mapper;
};
