#include "game/economy/fake_user_currency.h"

int FakeUserCurrencyProvider::GetCurrencyCount(CurrencyType type) {
    auto shown = _shown.find(type);
    return shown == _shown.end() ? UserCurrencyProvider::GetCurrencyCount(type) : shown->second;
}
