#include "game/storage/payment_history.h"

#include "engine/base/describe.h"
#include "engine/base/numbers.h"
#include "game/storage/user_settings.h"

DESCRIBED(UserPaymentHistoryDataModel)

std::unique_ptr<UserPaymentHistoryDataModel>
UserPaymentHistoryDataModelFactory::Create(float basePrice, const std::string& productId, const DateTime& date) {
    auto payment = std::make_unique<UserPaymentHistoryDataModel>();
    payment->PurchasePrice = RoundHalfToEven(basePrice, 2);
    payment->ProductId = productId;
    payment->PaymentDate = date;
    return payment;
}

void UserPaymentHistoryProvider::AddPayment(float basePrice, const std::string& productId, const DateTime& date) {
    _payments.push_back(_factory.Create(basePrice, productId, date));
    _tableProvider.Connection().SaveTogether("a payment", [this] {
        SaveRow(_tableProvider, *_payments.back());
        _settings.SetIsPaying(true);
        _settings.Save();
    });
}

void UserPaymentHistoryProvider::SetPaymentDate(const DateTime& date) {
    for (auto& payment : _payments) payment->PaymentDate = date;
    SaveRows(_tableProvider, _payments);
}

void UserPaymentHistoryProvider::DropAllPayment() {
    for (auto& payment : _payments) _tableProvider.Delete(*payment);
    _payments.clear();
}
