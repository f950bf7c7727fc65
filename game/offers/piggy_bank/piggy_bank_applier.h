// Buys what is in the piggy bank, and tells the window how that ended.
#pragma once
#include "engine/base/events.h"
#include "engine/inject/hooks.h"

class IPurchasingFacade;
class IShopInitializationStateProvider;
class PiggyBank;
struct InAppPurchaseModel;

class PiggyBankApplier final : public IInitializable, public Living {
public:
    PiggyBankApplier(PiggyBank& bank, IPurchasingFacade& store, IShopInitializationStateProvider& shop)
        : _bank(bank), _store(store), _shop(shop) {}
    void Initialize() override;

    /// So many as the player sees. Ends in exactly one of the two events.
    void BuyPiggyBank(int gems);
    /// So many gems were in it.
    Event<int> OnApplySuccess;
    Event<> OnApplyFail;
    /// He had paid for it before the game was closed. The town thanks him.
    Event<> OnLatePurchase;

private:
    void OnBought(const InAppPurchaseModel& product);
    void OnFailed(const InAppPurchaseModel& product);
    void ForgetPurchaseOfLastRun();

    PiggyBank& _bank;
    IPurchasingFacade& _store;
    IShopInitializationStateProvider& _shop;
    bool _isWaiting = false; // for the store's answer
};
