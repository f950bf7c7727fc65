// Exchanges: what is paid and what is received. The shop document holds those that designers have written, each known
// by its type; others are made when they are needed.
//
//     if (!_tradeShop.TryExchange(TradeContractType::GemsToHealthPoints)) OfferGems();
//
// Contracts from the provider are shared and stay where they are until the game ends.
#pragma once
#include "engine/base/fields.h"
#include "game/names/shop_product.h"
#include "game/names/trade_contract_type.h"

#include <optional>
#include <string>
#include <vector>

struct TradeContractModel {
    std::string Name; // for people
    ::TradeContractType TradeContractType = ::TradeContractType::None;
    std::vector<ShopProduct> RequiredProducts, RewardedProducts; // without a price it is free

    /// How many gems it takes; none when it is not paid with them.
    std::optional<int> GemPrice() const;
    FIELDS(Name, TradeContractType, RequiredProducts, RewardedProducts)
};

class ITradeShopContractProvider {
public:
    virtual ~ITradeShopContractProvider() = default;
    /// Null when there is none of this type.
    virtual const TradeContractModel* TryGetContact(TradeContractType type) = 0;
};

class ITradeShopFacade {
public:
    virtual ~ITradeShopFacade() = default;
    /// Pays and receives; false, and nothing changes, when there is no such contract or the player cannot pay.
    virtual bool TryExchange(TradeContractType type) = 0;
    virtual bool TryExchange(const TradeContractModel& contract) = 0;
};
