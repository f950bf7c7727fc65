// What is bought with money: the products of the store, and the purchases of them.
#pragma once
#include "game/analytics/funnel_model.h"
#include "game/names/gems_shop_item_type.h"
#include "game/names/trade_contract_type.h"

#include <string>

struct InAppPurchaseModel {
    std::string Id;
    std::string Price;   // as the catalogue has it
    float BasePrice = 0; // in US dollars
    GemsShopItemType ShopItemType = GemsShopItemType::None;
    TradeContractType ContractType = TradeContractType::None; // in place of the shop's item

    // While the game runs.

    ::FunnelModel FunnelModel;      // on which way the player has come to it
    std::string LocalizedPriceView; // as the store writes the price in his country
};

struct PurchaseInfo {
    std::string ProductId;
    std::string Receipt;
    std::string TransactionId;
    std::string OrderId;
    float PurchasePrice = 0;
    std::string PurchaseCurrency;                   // "EUR"
    const InAppPurchaseModel* InAppModel = nullptr; // null: the catalogue does not know the product
};
