// What a new player has: the asset "config/kitchen".
#pragma once
#include "game/economy/currency_type.h"

#include <vector>

struct DefaultCurrencyWalletModel {
    ::CurrencyType CurrencyType = ::CurrencyType::None;
    int Amount = 0;

    void Describe(auto& field) {
        field("CurrencyType", CurrencyType);
        field("Amount", Amount);
    }
};

struct KitchenConfigAsset {
    std::vector<DefaultCurrencyWalletModel> DefaultCurrencies;

    void Describe(auto& field) { field("DefaultCurrencies", DefaultCurrencies); }
};
