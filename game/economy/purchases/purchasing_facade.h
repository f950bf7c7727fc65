// The store, as the game sees it. It opens when the game starts. What was paid for and has not been granted, because
// the game was closed in between, is granted then.
//
// What those do who hear of a purchase is saved together with it.
#pragma once
#include "engine/inject/hooks.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/frame/signals/signals.h"

#include <set>

class Database;
class GrantedPurchases;
class IPurchasingAdapter;
class ShopInitializationStateProvider;
class Store;
struct StorePurchase;

class PurchasingFacade final : public IPurchasingFacade,
                               public IInitializable,
                               public IRemoteConfigLoadListener,
                               public Living {
public:
    PurchasingFacade(Store& store, IInAppPurchasesProvider& products, IPurchasingAdapter& adapter,
                     GrantedPurchases& granted, ShopInitializationStateProvider& state, Database& save);

    void Initialize() override { OpenStore(); }
    bool IsSingleSignalTracked() const override { return false; }
    /// Other products may be sold from now on.
    void NotifySignal(const RemoteConfigLoadSignal&) override { OpenStore(); }

    void BuyInApp(const std::string& productId) override;
    Event<const InAppPurchaseModel&>& OnSuccessPurchase() override { return _onSuccessPurchase; }
    Event<const InAppPurchaseModel&>& OnFailedPurchase() override { return _onFailedPurchase; }
    std::optional<InAppPurchaseModel> TakeLatePurchase() override;
    void ForgetLatePurchase(const InAppPurchaseModel& purchase) override;

private:
    void OpenStore();
    void OnReady(bool isOpen);
    void OnBought(const StorePurchase& purchase);
    void OnFailed(const std::string& productId);
    void Grant(const StorePurchase& purchase, bool isAwaited);
    /// Whether somebody has asked for one and not heard of it yet.
    bool TakeAwaited(const std::string& productId);
    void ReportFailure(const std::string& productId);

    Store& _store;
    IInAppPurchasesProvider& _products;
    IPurchasingAdapter& _adapter;
    GrantedPurchases& _granted;
    ShopInitializationStateProvider& _state;
    Database& _save;
    std::vector<InAppPurchaseModel*> _offered; // to the store
    std::multiset<std::string> _awaited;
    std::vector<InAppPurchaseModel> _late;
    Event<const InAppPurchaseModel&> _onSuccessPurchase, _onFailedPurchase;
};
