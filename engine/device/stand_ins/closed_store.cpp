#include "engine/device/stand_ins/closed_store.h"

#include "engine/base/tasks.h"

void ClosedStore::Start(const std::vector<StoreProduct>& products) {
    Calls.Add(fmt::format("Start with {} products", products.size()));
    After(this, 0, [this] { _ready(false); });
}

void ClosedStore::Buy(std::string_view productId) {
    Calls.Add(fmt::format("Buy {}", productId));
    After(this, 0, [this, id = std::string(productId)] { _failed(id); });
}

void ClosedStore::Confirm(std::string_view transactionId) { Calls.Add(fmt::format("Confirm {}", transactionId)); }
