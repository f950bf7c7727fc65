#include "game/economy/purchases/purchasing_facade.h"

#include "engine/base/boundary.h"
#include "engine/data/database.h"
#include "engine/device/store.h"
#include "game/economy/purchases/purchasing_adapter.h"
#include "game/economy/purchases/shop_initialization_state.h"
#include "game/storage/granted_purchases.h"

PurchasingFacade::PurchasingFacade(Store& store, IInAppPurchasesProvider& products, IPurchasingAdapter& adapter,
                                   GrantedPurchases& granted, ShopInitializationStateProvider& state, Database& save)
    : _store(store), _products(products), _adapter(adapter), _granted(granted), _state(state), _save(save) {
    _store.Ready().Subscribe(this, &PurchasingFacade::OnReady);
    _store.Bought().Subscribe(this, &PurchasingFacade::OnBought);
    _store.Failed().Subscribe(this, &PurchasingFacade::OnFailed);
}

void PurchasingFacade::OpenStore() {
    if (_offered == _products.GetInAppPurchaseModels()) return;
    _offered = _products.GetInAppPurchaseModels();
    std::vector<StoreProduct> products;
    products.reserve(_offered.size());
    for (const InAppPurchaseModel* product : _offered) products.push_back({product->Id, product->BasePrice});
    _store.Start(products);
}

void PurchasingFacade::OnReady(bool isOpen) {
    for (InAppPurchaseModel* product : _offered)
        if (std::optional<StorePrice> price = _store.PriceOf(product->Id))
            product->UpdateFromStore(price->Text, price->Amount);
    _state.SetInitialized(isOpen);
}

void PurchasingFacade::BuyInApp(const std::string& productId) {
    _awaited.insert(productId);
    _store.Buy(productId);
}

bool PurchasingFacade::TakeAwaited(const std::string& productId) { return bool(_awaited.extract(productId)); }

void PurchasingFacade::OnFailed(const std::string& productId) {
    TakeAwaited(productId);
    ReportFailure(productId);
}

void PurchasingFacade::ReportFailure(const std::string& productId) {
    if (const InAppPurchaseModel* product = _products.GetInAppPurchaseModel(productId))
        return _onFailedPurchase(*product);
    InAppPurchaseModel gone; // it has left the catalogue
    gone.Id = productId;
    _onFailedPurchase(gone);
}

void PurchasingFacade::OnBought(const StorePurchase& purchase) {
    bool isAwaited = TakeAwaited(purchase.ProductId), isNew = !_granted.Contains(purchase.TransactionId);
    if (isNew) _save.SaveTogether("a purchase", [&] { Grant(purchase, isAwaited); });
    // The store forgets it only when the save would survive a power cut, too.
    if (_granted.IsSaved(purchase.TransactionId))
        Guarded("confirming a purchase", [&] {
            _save.Flush();
            _store.Confirm(purchase.TransactionId);
        });
    // What could not be granted stays with the store, for the next start.
    bool isGranted = isNew && _granted.Contains(purchase.TransactionId);
    if (isAwaited && !isGranted) ReportFailure(purchase.ProductId);
}

std::optional<InAppPurchaseModel> PurchasingFacade::TakeLatePurchase() {
    if (_late.empty()) return {};
    InAppPurchaseModel purchase = std::move(_late.back());
    _late.pop_back();
    return purchase;
}

void PurchasingFacade::ForgetLatePurchase(const InAppPurchaseModel& purchase) {
    auto late = std::ranges::find(_late, purchase.Id, &InAppPurchaseModel::Id);
    if (late != _late.end()) _late.erase(late);
}

void PurchasingFacade::Grant(const StorePurchase& purchase, bool isAwaited) {
    PurchaseInfo info{purchase.ProductId,
                      purchase.Receipt,
                      purchase.TransactionId,
                      purchase.OrderId,
                      static_cast<float>(purchase.Price),
                      purchase.Currency,
                      _products.GetInAppPurchaseModel(purchase.ProductId)};
    Guarded("a purchase", [&] { _adapter.TryProcessPurchase(info); }); // also when somebody who counts it has failed
    if (!_granted.Contains(purchase.TransactionId)) return;
    if (!isAwaited) _late.push_back(*info.InAppModel); // a window that closes now lets the town thank him
    _onSuccessPurchase(*info.InAppModel);
}
