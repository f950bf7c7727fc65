// A store for tests, in which no money is spent. Whoever buys is asked how the purchase shall end (PurchaseDialog),
// unless the switches answer for him. What has been paid for and was not confirmed lies in a small file, as in a real
// store.
#pragma once
#include "engine/base/tasks.h"
#include "engine/device/stand_ins/call_list.h"
#include "engine/device/stand_ins/stand_ins.h"
#include "engine/device/store.h"

class PurchaseDialog {
public:
    virtual ~PurchaseDialog() = default;
    /// Calls `answer` once, with anything but Ask.
    virtual void Ask(const StoreProduct& product, const StorePrice& price,
                     std::function<void(PurchaseResult)> answer) = 0;
};

class LocalStore final : public Store, public Living {
public:
    static constexpr float StartSeconds = 1, PaymentSeconds = 0.3f;

    /// `path` is that of the file.
    LocalStore(const StandIns& standIns, PurchaseDialog& dialog, std::string path);

    void Start(const std::vector<StoreProduct>& products) override;
    Event<bool>& Ready() override { return _ready; }
    std::optional<StorePrice> PriceOf(std::string_view productId) override;
    void Buy(std::string_view productId) override;
    Event<const StorePurchase&>& Bought() override { return _bought; }
    Event<const std::string&>& Failed() override { return _failed; }
    void Confirm(std::string_view transactionId) override;

    CallList Calls;

private:
    struct Book {
        int LastNumber = 0;
        std::vector<StorePurchase> Unconfirmed;

        FIELDS(LastNumber, Unconfirmed)
    };

    const StoreProduct* Find(std::string_view productId) const;
    void Open();
    void End(StorePurchase purchase, PurchaseResult result);
    /// From now on the player has paid.
    void Pay(StorePurchase& purchase);
    void Save() const;

    const StandIns& _standIns;
    PurchaseDialog& _dialog;
    std::string _path;
    Book _book;
    std::vector<StoreProduct> _products;
    DelayedCall _opening;
    bool _isOpen = false, _isBuying = false;
    Event<bool> _ready;
    Event<const StorePurchase&> _bought;
    Event<const std::string&> _failed;
};
