#include "game/economy/fake_user_currency.h"

#include "engine/base/numbers.h"

int FakeUserCurrencyProvider::GetCurrencyCount(CurrencyType type) {
    auto shown = _shown.find(type), hidden = _hidden.find(type);
    int count = shown == _shown.end() ? UserCurrencyProvider::GetCurrencyCount(type) : shown->second;
    return hidden == _hidden.end() ? count : std::max(0, count - hidden->second); // he may have spent it already
}

void FakeUserCurrencyProvider::HideGifts(const std::vector<ShopProduct>& gifts) {
    _hidden.clear();
    for (const ShopProduct& gift : gifts) {
        int& count = _hidden[CurrencyTypeMapper().GetCurrencyType(gift.Type)];
        count = AddClamped(count, gift.Count);
    }
}
