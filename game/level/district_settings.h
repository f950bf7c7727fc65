// What is paid with in the district that is played.
#pragma once
#include "game/economy/shown_currency.h"

class ICurrentDistrictSettingsProvider {
public:
    virtual ~ICurrentDistrictSettingsProvider() = default;
    virtual CurrencyType GetDistrictSoftCurrency() = 0;
    virtual ShopProductType GetDistrictSoftShopProduct() = 0;
};

/// The coins of the first district count everywhere.
class CurrentDistrictSettingsProvider final : public ICurrentDistrictSettingsProvider {
public:
    explicit CurrentDistrictSettingsProvider(ICurrencyTypeMapper& mapper) : _mapper(mapper) {}
    CurrencyType GetDistrictSoftCurrency() override { return CurrencyType::CoinsDistrict1; }
    ShopProductType GetDistrictSoftShopProduct() override {
        return _mapper.GetShopProductType(GetDistrictSoftCurrency());
    }

private:
    ICurrencyTypeMapper& _mapper;
};
