// While a reward is on its way to its counter, the counter still shows what the player had before.
#pragma once
#include "game/names/currency_type.h"
#include "game/names/shop_product.h"

#include <vector>

class IFakeUserCurrencyProvider {
public:
    virtual ~IFakeUserCurrencyProvider() = default;
    virtual void SetFakeCurrency(CurrencyType currencyType, int amount) = 0;
    /// From now on the wallet counts again.
    virtual void RemoveFakeCurrency(CurrencyType currencyType) = 0;
    virtual void RemoveAll() = 0;

    // What lies in a closed gift is the player's, too, but no counter shows it, whatever else arrives there, until it
    // is opened or the scene ends.

    virtual void HideGifts(const std::vector<ShopProduct>& gifts) = 0;
    virtual void OpenGifts(const std::vector<ShopProduct>& gifts) = 0;
};

/// Currencies as products, and back.
class ICurrencyTypeMapper {
public:
    virtual ~ICurrencyTypeMapper() = default;
    /// None for what is no currency.
    virtual CurrencyType GetCurrencyType(ShopProductType shopProductType) = 0;
    virtual ShopProductType GetShopProductType(CurrencyType currencyType) = 0;
    bool HasMapping(ShopProductType shopProductType) { return GetCurrencyType(shopProductType) != CurrencyType::None; }
};

class CurrencyTypeMapper final : public ICurrencyTypeMapper {
public:
    CurrencyType GetCurrencyType(ShopProductType shopProductType) override;
    ShopProductType GetShopProductType(CurrencyType currencyType) override;
};
