// How exchanges are made: the price is paid whole or not at all, and then the rewards are given.
#pragma once
#include "game/economy/trade_contract.h"
#include "game/frame/signals/signals.h"

#include <map>

class Database;
class IConfigProvider;
class ICurrencyTypeMapper;
class IGemsSpentAnalyticsEventObserver;
class ILocalConfigProvider;
class IShopRewardsAdapterComposite;
class ISoundProvider;
class IUserCurrencyProvider;
struct ShopModel;

/// Until remote configuration has run, the contracts that ship with the game count.
class TradeShopContractProvider final : public ITradeShopContractProvider, public IRemoteConfigLoadListener {
public:
    TradeShopContractProvider(IConfigProvider& config, ILocalConfigProvider& shippedConfig);
    const TradeContractModel* TryGetContact(TradeContractType type) override;
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const RemoteConfigLoadSignal&) override;

private:
    void Add(const ShopModel* shop);

    IConfigProvider& _config;
    bool _isConfigLoaded = false;
    std::map<TradeContractType, const TradeContractModel*> _contracts; // the first one of each type counts
};

class TradeShopConsumeAdapterComposite final {
public:
    TradeShopConsumeAdapterComposite(IUserCurrencyProvider& wallet, ICurrencyTypeMapper& mapper)
        : _wallet(wallet), _mapper(mapper) {}
    /// Takes the whole price, or nothing. Only currencies can be paid with.
    bool TryConsumeRequiredItem(const std::vector<ShopProduct>& requiredItems);

private:
    IUserCurrencyProvider& _wallet;
    ICurrencyTypeMapper& _mapper;
};

class TradeShopFacade final : public ITradeShopFacade {
public:
    TradeShopFacade(TradeShopConsumeAdapterComposite& price, IShopRewardsAdapterComposite& rewards,
                    ITradeShopContractProvider& contracts, Database& save, ISoundProvider& sounds)
        : _price(price), _rewards(rewards), _contracts(contracts), _save(save), _sounds(sounds) {}
    bool TryExchange(TradeContractType type) override;
    bool TryExchange(const TradeContractModel& contract) override;

private:
    TradeShopConsumeAdapterComposite& _price;
    IShopRewardsAdapterComposite& _rewards;
    ITradeShopContractProvider& _contracts;
    Database& _save;
    ISoundProvider& _sounds;
};

/// Tells analytics for what gems are spent.
class TradeShopFacadeAnalyticsDecorator final : public ITradeShopFacade {
public:
    TradeShopFacadeAnalyticsDecorator(ITradeShopFacade& inner, ITradeShopContractProvider& contracts,
                                      IGemsSpentAnalyticsEventObserver& analytics)
        : _inner(inner), _contracts(contracts), _analytics(analytics) {}
    bool TryExchange(TradeContractType type) override;
    bool TryExchange(const TradeContractModel& contract) override;

private:
    ITradeShopFacade& _inner;
    ITradeShopContractProvider& _contracts;
    IGemsSpentAnalyticsEventObserver& _analytics;
};
