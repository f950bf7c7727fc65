// What a player usually pays. Offers go by it, and so do races.
#pragma once
#include "engine/base/dates.h"

#include <optional>
#include <string_view>

class IUserPaymentHistoryProvider;

class PaymentHistoryService final {
public:
    explicit PaymentHistoryService(IUserPaymentHistoryProvider& payments) : _payments(payments) {}

    // In so many days, or ever. 0 without a payment.

    float GetAverageCheck(std::optional<int> periodDays = {}) const;
    float GetMaxPurchase(std::optional<int> periodDays = {}) const;

    // None when there was none.

    DateTime GetLastPaymentDate() const;
    DateTime GetLastPaymentDateByProductId(std::string_view productId) const;

private:
    IUserPaymentHistoryProvider& _payments;
};
