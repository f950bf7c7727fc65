// Exchanges: what is paid and what is received. The shop knows them by their type.
#pragma once
#include "game/economy/shop_product.h"
#include "game/economy/trade_contract_type.h"

#include <vector>

struct TradeContractModel {
    std::vector<ShopProduct> RequiredProducts, RewardedProducts;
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
    /// Pays and receives; false, and nothing changes, when the player cannot pay.
    virtual bool TryExchange(TradeContractType type) = 0;
};
