#include "game/economy/purchases/in_app_purchases.h"

#include "game/economy/price_sign.h"

#include <algorithm>

void InAppPurchaseModel::UpdateFromStore(const std::string& price, double localizedPrice) {
    Price = price;
    CurrencySymbol = CurrencyHelper::ReplaceCodeISOToCurrencySymbol(CurrencyHelper::RemoveDigits(price));
    LocalizedPriceView = CurrencyHelper::ReplaceCodeISOToCurrencySymbol(price);
    if (LocalizedPriceView.find(CurrencySymbol) == std::string::npos) LocalizedPriceView += CurrencySymbol;
    LocalizedPrice = localizedPrice;
}

const GemsShopItemModel* GemsShopModel::GetItem(GemsShopItemType type) const {
    auto found = std::ranges::find(GemsShopItems, type, &GemsShopItemModel::Type);
    return found == GemsShopItems.end() ? nullptr : &*found;
}
