#include "game/economy/user_currency.h"

#include "engine/base/describe.h"
#include "engine/base/numbers.h"
#include "game/content/config/kitchen_config.h"

DESCRIBED(CurrencyWalletModel)

UserCurrencyProvider::UserCurrencyProvider(UserCurrencyDataTableProvider& tableProvider,
                                           IModelFactory<CurrencyWalletModel>& factory,
                                           const KitchenConfigAsset& config)
    : _tableProvider(tableProvider), _factory(factory), _wallets(tableProvider.GetCurrencies()) {
    if (!_wallets.empty()) return;
    for (const DefaultCurrencyWalletModel& byDefault : config.DefaultCurrencies)
        WalletOf(byDefault.CurrencyType).Amount = byDefault.Amount;
}

CurrencyWalletModel* UserCurrencyProvider::Find(CurrencyType type) const {
    for (const auto& wallet : _wallets)
        if (wallet->CurrencyType == type) return wallet.get();
    return nullptr;
}

CurrencyWalletModel& UserCurrencyProvider::WalletOf(CurrencyType type) {
    if (CurrencyWalletModel* found = Find(type)) return *found;
    auto& wallet = _wallets.emplace_back(_factory.CreateDefault());
    wallet->CurrencyType = type;
    return *wallet;
}

void UserCurrencyProvider::AddCurrency(CurrencyType type, int amount) {
    if (amount == 0) return;
    CurrencyWalletModel& wallet = WalletOf(type);
    wallet.Amount = AddClamped(wallet.Amount, amount);
    SaveRows(_tableProvider, _wallets);
}

bool UserCurrencyProvider::HasCurrency(CurrencyType type, int amount) {
    return amount == 0 || WalletOf(type).Amount >= amount;
}

bool UserCurrencyProvider::TryRemoveCurrency(CurrencyType type, int amount) {
    if (amount < 0 || !HasCurrency(type, amount)) return false;
    WalletOf(type).Amount -= amount;
    SaveRows(_tableProvider, _wallets);
    return true;
}
