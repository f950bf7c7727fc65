// The wallet: how much of each currency the player owns. Every change is saved at once.
//
//     if (_wallet.TryRemoveCurrency(CurrencyType::Gems, price)) ...
#pragma once
#include "engine/base/fields.h"
#include "game/names/currency_type.h"
#include "game/storage/data_table.h"

struct KitchenConfigAsset;

struct CurrencyWalletModel : DatabaseModel {
    ::CurrencyType CurrencyType = ::CurrencyType::None;
    Tracked<int> Amount{this};

    FIELDS_AFTER(DatabaseModel, CurrencyType, Amount)
};

class UserCurrencyDataTableProvider final : public ProgressDataTableProvider<CurrencyWalletModel> {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    Rows<CurrencyWalletModel> GetCurrencies() { return Table().All(); }
};

class CurrencyWalletModelFactory final : public BaseUserDataModelFactory<CurrencyWalletModel> {};

class IUserCurrencyProvider {
public:
    virtual ~IUserCurrencyProvider() = default;
    /// What is shown. It may lag behind the wallet while a reward is still on its way to the counter.
    virtual int GetCurrencyCount(CurrencyType type) = 0;
    virtual const CurrencyWalletModel& GetCurrencyWallet(CurrencyType type) = 0;
    /// A negative amount subtracts, also below zero.
    virtual void AddCurrency(CurrencyType type, int amount) = 0;
    virtual bool HasCurrency(CurrencyType type, int amount) = 0;
    /// False, and nothing changes, when the player has less or the amount is negative.
    virtual bool TryRemoveCurrency(CurrencyType type, int amount) = 0;
};

class UserCurrencyProvider : public IUserCurrencyProvider {
public:
    UserCurrencyProvider(UserCurrencyDataTableProvider& tableProvider, IModelFactory<CurrencyWalletModel>& factory,
                         const KitchenConfigAsset& config);
    int GetCurrencyCount(CurrencyType type) override { return WalletOf(type).Amount; }
    const CurrencyWalletModel& GetCurrencyWallet(CurrencyType type) final { return WalletOf(type); }
    void AddCurrency(CurrencyType type, int amount) final;
    bool HasCurrency(CurrencyType type, int amount) final;
    bool TryRemoveCurrency(CurrencyType type, int amount) final;

private:
    CurrencyWalletModel* Find(CurrencyType type) const;
    /// A new one when there is none. It is stored with the next change.
    CurrencyWalletModel& WalletOf(CurrencyType type);

    UserCurrencyDataTableProvider& _tableProvider;
    IModelFactory<CurrencyWalletModel>& _factory;
    Rows<CurrencyWalletModel> _wallets; // one of each type
};
