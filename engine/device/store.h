// The shop of the platform, where products are paid for with money.
//
// A purchase is handed out (`Bought`) again at every start until it has been confirmed: so the game first saves reward
// and transaction id together, then confirms. An id that it knows already is only confirmed.
#pragma once
#include "engine/base/events.h"
#include "engine/base/fields.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct StoreProduct {
    std::string Id;
    float BasePrice = 0;
};

struct StorePrice {
    std::string Text; // as the store writes it in the player's country
    double Amount = 0;
};

struct StorePurchase {
    std::string ProductId;
    std::string TransactionId;
    std::string OrderId;
    std::string Receipt;
    double Price = 0;
    std::string Currency; // "EUR"

    FIELDS(ProductId, TransactionId, OrderId, Receipt, Price, Currency)
};

class Store {
public:
    virtual ~Store() = default;

    /// Also when other products are to be sold.
    virtual void Start(const std::vector<StoreProduct>& products) = 0;
    /// Comes once after Start: whether anything can be bought. What has not been confirmed is handed out then.
    virtual Event<bool>& Ready() = 0;
    /// None before the store is ready, and for products that it does not know.
    virtual std::optional<StorePrice> PriceOf(std::string_view productId) = 0;

    /// Ends in exactly one event, Bought or Failed, never inside the call. A second purchase fails while one runs.
    virtual void Buy(std::string_view productId) = 0;
    virtual Event<const StorePurchase&>& Bought() = 0;
    /// Carries the product's id. The player has changed their mind, or the purchase is not possible.
    virtual Event<const std::string&>& Failed() = 0;

    /// The game has saved what was bought: the store may forget the purchase.
    virtual void Confirm(std::string_view transactionId) = 0;
};
