#include "engine/device/stand_ins/local_store.h"

#include "engine/base/boundary.h"
#include "engine/base/dates.h"
#include "engine/base/describe.h"
#include "engine/base/numbers.h"
#include "engine/data/files.h"
#include "engine/data/json.h"

#include <algorithm>
#include <filesystem>

LocalStore::LocalStore(const StandIns& standIns, PurchaseDialog& dialog, std::string path)
    : _standIns(standIns), _dialog(dialog), _path(std::move(path)) {
    if (!std::filesystem::exists(_path)) return;
    Guarded("reading the store's purchases", [this] {
        if (auto book = FromJson<Book>(ReadFile(_path), _path)) _book = std::move(*book);
    });
}

void LocalStore::Start(const std::vector<StoreProduct>& products) {
    Calls.Add(fmt::format("Start with {} products", products.size()));
    _products = products;
    _opening.Cancel();
    _opening = After(this, StartSeconds, [this] { Open(); });
}

void LocalStore::Open() {
    _isOpen = !_standIns.NoStore;
    _ready(_isOpen);
    if (!_isOpen) return;
    std::vector<StorePurchase> unconfirmed = _book.Unconfirmed; // they are confirmed meanwhile
    for (const StorePurchase& purchase : unconfirmed) _bought(purchase);
}

const StoreProduct* LocalStore::Find(std::string_view productId) const {
    auto found = std::ranges::find(_products, productId, &StoreProduct::Id);
    return _isOpen && found != _products.end() ? &*found : nullptr;
}

std::optional<StorePrice> LocalStore::PriceOf(std::string_view productId) {
    const StoreProduct* product = Find(productId);
    if (!product) return {};
    return StorePrice{fmt::format("${:.2f}", product->BasePrice), RoundHalfToEven(product->BasePrice, 2)};
}

void LocalStore::Buy(std::string_view productId) {
    Calls.Add(fmt::format("Buy {}", productId));
    const StoreProduct* product = Find(productId);
    if (!product || _isBuying || _standIns.NoStore || _standIns.NoInternet) {
        After(this, 0, [this, id = std::string(productId)] { _failed(id); });
        return;
    }
    _isBuying = true;
    StorePrice price = *PriceOf(productId);
    StorePurchase purchase;
    purchase.ProductId = product->Id;
    purchase.Price = price.Amount;
    purchase.Currency = "USD";
    if (_standIns.PurchaseResult != PurchaseResult::Ask) return End(purchase, _standIns.PurchaseResult);
    _dialog.Ask(*product, price, [self = Ref<LocalStore>(this), purchase](PurchaseResult result) {
        if (self) self->End(purchase, result);
    });
}

void LocalStore::End(StorePurchase purchase, PurchaseResult result) {
    if (result == PurchaseResult::Buy) Pay(purchase);
    After(this, PaymentSeconds, [this, purchase = std::move(purchase), isPaid = result == PurchaseResult::Buy] {
        _isBuying = false;
        if (isPaid)
            _bought(purchase);
        else
            _failed(purchase.ProductId);
    });
}

void LocalStore::Pay(StorePurchase& purchase) {
    _book.LastNumber++;
    // The time makes it another one also after the file has been deleted.
    purchase.TransactionId = fmt::format("{}-{}", DeviceClock::Now().Steps(), _book.LastNumber);
    purchase.OrderId = fmt::format("order-{}", _book.LastNumber);
    purchase.Receipt = "test";
    _book.Unconfirmed.push_back(purchase);
    Save();
}

void LocalStore::Confirm(std::string_view transactionId) {
    Calls.Add(fmt::format("Confirm {}", transactionId));
    if (std::erase_if(_book.Unconfirmed, [&](const StorePurchase& one) { return one.TransactionId == transactionId; }))
        Save();
}

void LocalStore::Save() const {
    Guarded("saving the store's purchases", [this] { WriteFile(_path, ToJson(_book)); });
}
