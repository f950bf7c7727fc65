// Turns rewards into what the player owns. Everything that the game gives away or sells comes through here:
//
//     _rewards.HandleRewards(contract->RewardedProducts);
//
// A reward is given first and flies to its counter afterwards, so that nobody loses it by closing the game.
#pragma once
#include "game/names/shop_product.h"

#include <vector>

class ICurrencyTypeMapper;
class IEndlessBoosterStorage;
class ILivesAnalyticsEventObserver;
class IUserBoosterProvider;
class IUserCurrencyProvider;
class IUserHealthFacade;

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
    ShopRewardsAdapterComposite(std::vector<IShopRewardAdapter*> adapters, IEndlessBoosterStorage& endlessBoosters)
        : _adapters(std::move(adapters)), _endlessBoosters(endlessBoosters) {}
    void HandleRewards(const std::vector<ShopProduct>& rewards) override;

private:
    std::vector<IShopRewardAdapter*> _adapters;
    IEndlessBoosterStorage& _endlessBoosters;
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

/// So many of them, or any number for so many minutes.
class ShopRewardBoosterAdapter final : public IShopRewardAdapter {
public:
    ShopRewardBoosterAdapter(IUserBoosterProvider& boosters, IEndlessBoosterStorage& endlessBoosters)
        : _boosters(boosters), _endlessBoosters(endlessBoosters) {}
    bool HandleIfPossible(const ShopProduct& product) override;

private:
    IUserBoosterProvider& _boosters;
    IEndlessBoosterStorage& _endlessBoosters;
};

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
