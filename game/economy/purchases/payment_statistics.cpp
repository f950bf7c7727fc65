#include "game/economy/purchases/payment_statistics.h"

#include "game/storage/payment_history.h"

#include <algorithm>

static std::vector<double> PricesOf(const IUserPaymentHistoryProvider& payments, std::optional<int> periodDays) {
    std::vector<double> prices;
    for (const auto& payment : payments.GetPaymentsHistoryDataModels())
        if (!periodDays || payment->PaymentDate->Date() >= DeviceClock::Now() - TimeSpan::FromDays(*periodDays))
            prices.push_back(payment->PurchasePrice);
    return prices;
}

float PaymentHistoryService::GetAverageCheck(std::optional<int> periodDays) const {
    std::vector<double> prices = PricesOf(_payments, periodDays);
    double sum = 0;
    for (double price : prices) sum += price;
    return prices.empty() ? 0 : static_cast<float>(sum / static_cast<double>(prices.size()));
}

float PaymentHistoryService::GetMaxPurchase(std::optional<int> periodDays) const {
    std::vector<double> prices = PricesOf(_payments, periodDays);
    return prices.empty() ? 0 : static_cast<float>(*std::ranges::max_element(prices));
}

DateTime PaymentHistoryService::GetLastPaymentDate() const {
    const auto& all = _payments.GetPaymentsHistoryDataModels();
    return all.empty() ? DateTime() : all.back()->PaymentDate.Get();
}

DateTime PaymentHistoryService::GetLastPaymentDateByProductId(std::string_view productId) const {
    DateTime last;
    for (const auto& payment : _payments.GetPaymentsHistoryDataModels())
        if (payment->ProductId.Get() == productId) last = std::max(last, payment->PaymentDate.Get());
    return last;
}
