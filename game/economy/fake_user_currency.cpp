#include "game/economy/fake_user_currency.h"

int FakeUserCurrencyProvider::GetCurrencyCount(CurrencyType type) {
    if (auto shown = _shown.find(type); shown != _shown.end()) return shown->second;
    int count = UserCurrencyProvider::GetCurrencyCount(type);
    auto hidden = _inGifts.find(type);
    return hidden == _inGifts.end() ? count : std::max(count - hidden->second, 0); // he may have spent it already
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
