#include "game/economy/shown_currency.h"

#include "engine/base/log.h"
#include "engine/base/text.h"

CurrencyType CurrencyTypeMapper::GetCurrencyType(ShopProductType shopProductType) {
    switch (shopProductType) {
    case ShopProductType::CoinsDistrict1: return CurrencyType::CoinsDistrict1;
    case ShopProductType::CoinsDistrict2: return CurrencyType::CoinsDistrict2;
    case ShopProductType::Gem: return CurrencyType::Gems;
    case ShopProductType::Stars: return CurrencyType::Stars;
    default: return CurrencyType::None;
    }
}

ShopProductType CurrencyTypeMapper::GetShopProductType(CurrencyType currencyType) {
    switch (currencyType) {
    case CurrencyType::CoinsDistrict1: return ShopProductType::CoinsDistrict1;
    case CurrencyType::CoinsDistrict2: return ShopProductType::CoinsDistrict2;
    case CurrencyType::Gems: return ShopProductType::Gem;
    case CurrencyType::Stars: return ShopProductType::Stars;
    default: Log::Error(Format("Нет соответствия для валюты:{0}", currencyType)); return ShopProductType::None;
    }
}
