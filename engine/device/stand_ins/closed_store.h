// A store that never becomes ready: nothing can be bought.
#pragma once
#include "engine/device/stand_ins/call_list.h"
#include "engine/device/store.h"

class ClosedStore final : public Store, public Living {
public:
    void Start(const std::vector<StoreProduct>& products) override;
    Event<bool>& Ready() override { return _ready; }
    std::optional<StorePrice> PriceOf(std::string_view) override { return {}; }
    void Buy(std::string_view productId) override;
    Event<const StorePurchase&>& Bought() override { return _bought; }
    Event<const std::string&>& Failed() override { return _failed; }
    std::vector<StorePurchase> Unconfirmed() override { return {}; }
    void Confirm(std::string_view transactionId) override;

    CallList Calls;

private:
    Event<bool> _ready;
    Event<const StorePurchase&> _bought;
    Event<const std::string&> _failed;
};
