// What the player has paid with real money. Offers go by it.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/fields.h"
#include "game/storage/data_table.h"

class IUserSettingsProvider;

struct UserPaymentHistoryDataModel : DatabaseModel {
    Tracked<DateTime> PaymentDate{this};
    Tracked<double> PurchasePrice{this}; // two decimals
    Tracked<std::string> ProductId{this};

    FIELDS_AFTER(DatabaseModel, PaymentDate, PurchasePrice, ProductId)
};

class UserPaymentHistoryDataTableProvider final : public ProgressDataTableProvider<UserPaymentHistoryDataModel> {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    Rows<UserPaymentHistoryDataModel> GetPayments() { return Table().All(); }
};

class UserPaymentHistoryDataModelFactory final {
public:
    std::unique_ptr<UserPaymentHistoryDataModel> Create(float basePrice, const std::string& productId,
                                                        const DateTime& date);
};

class IUserPaymentHistoryProvider {
public:
    virtual ~IUserPaymentHistoryProvider() = default;
    /// From then on the player counts as a paying one.
    virtual void AddPayment(float basePrice, const std::string& productId, const DateTime& date) = 0;
    virtual const Rows<UserPaymentHistoryDataModel>& GetPaymentsHistoryDataModels() const = 0;

    // For developers.

    /// Moves all payments to this date.
    virtual void SetPaymentDate(const DateTime& date) = 0;
    virtual void DropAllPayment() = 0;
};

class UserPaymentHistoryProvider final : public IUserPaymentHistoryProvider {
public:
    UserPaymentHistoryProvider(UserPaymentHistoryDataTableProvider& tableProvider,
                               UserPaymentHistoryDataModelFactory& factory, IUserSettingsProvider& settings)
        : _tableProvider(tableProvider),
          _factory(factory),
          _settings(settings),
          _payments(tableProvider.GetPayments()) {}
    void AddPayment(float basePrice, const std::string& productId, const DateTime& date) override;
    const Rows<UserPaymentHistoryDataModel>& GetPaymentsHistoryDataModels() const override { return _payments; }
    void SetPaymentDate(const DateTime& date) override;
    void DropAllPayment() override;

private:
    UserPaymentHistoryDataTableProvider& _tableProvider;
    UserPaymentHistoryDataModelFactory& _factory;
    IUserSettingsProvider& _settings;
    Rows<UserPaymentHistoryDataModel> _payments;
};
