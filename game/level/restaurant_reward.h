// What the player gets when a new restaurant opens.
#pragma once
#include "game/names/kitchen_name_type.h"
#include "game/names/shop_product.h"
#include "game/names/trade_contract_type.h"

#include <vector>

class ITradeShopContractProvider;

class IOpenRestaurantRewardProvider {
public:
    virtual ~IOpenRestaurantRewardProvider() = default;
    virtual TradeContractType GetTradeContract(KitchenNameType kitchen) = 0;
    virtual std::vector<ShopProduct> GetRewards(KitchenNameType kitchen) = 0;
};

class OpenRestaurantRewardProvider final : public IOpenRestaurantRewardProvider {
public:
    explicit OpenRestaurantRewardProvider(ITradeShopContractProvider& contracts) : _contracts(contracts) {}
    TradeContractType GetTradeContract(KitchenNameType kitchen) override;
    std::vector<ShopProduct> GetRewards(KitchenNameType kitchen) override;

private:
    ITradeShopContractProvider& _contracts;
};
