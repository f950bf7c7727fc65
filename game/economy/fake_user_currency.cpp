#include "game/economy/fake_user_currency.h"

int FakeUserCurrencyProvider::GetCurrencyCount(CurrencyType type) {
    if (auto shown = _shown.find(type); shown != _shown.end()) return shown->second;
    auto hidden = _inGifts.find(type);
    return UserCurrencyProvider::GetCurrencyCount(type) - (hidden == _inGifts.end() ? 0 : hidden->second);
}

void FakeUserCurrencyProvider::HideGifts(const std::vector<ShopProduct>& gifts) {
    for (const ShopProduct& gift : gifts) _inGifts[CurrencyTypeMapper().GetCurrencyType(gift.Type)] += gift.Count;
}

void FakeUserCurrencyProvider::OpenGifts(const std::vector<ShopProduct>& gifts) {
    for (const ShopProduct& gift : gifts) {
        int& hidden = _inGifts[CurrencyTypeMapper().GetCurrencyType(gift.Type)];
        hidden = std::max(hidden - gift.Count, 0);
    }
}
