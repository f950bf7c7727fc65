#include "game/offers/piggy_bank/piggy_bank_applier.h"

#include "engine/base/tasks.h"
#include "game/economy/shop_availability.h"
#include "game/offers/piggy_bank/piggy_bank.h"

#include <utility>

void PiggyBankApplier::Initialize() {
    _store.OnSuccessPurchase().Subscribe(this, &PiggyBankApplier::OnBought);
    _store.OnFailedPurchase().Subscribe(this, &PiggyBankApplier::OnFailed);
    _shop.OnInitialized().Subscribe(this, [this] { After(this, 0, [this] { ForgetPurchaseOfLastRun(); }); });
}

void PiggyBankApplier::BuyPiggyBank(int gems) {
    if (_isWaiting) return;
    if (!_bank.IsPiggyBankActive()) return OnApplyFail();
    _isWaiting = true;
    _bank.BeginPurchase(gems);
    _store.BuyInApp(_bank.GetPurchaseId());
}

void PiggyBankApplier::OnBought(const InAppPurchaseModel& product) {
    if (product.ShopItemType != GemsShopItemType::PiggyBank) return;
    if (!std::exchange(_isWaiting, false)) return OnLatePurchase();
    OnApplySuccess(CountOf(ShopProductType::Gem, product.Brought));
}

void PiggyBankApplier::OnFailed(const InAppPurchaseModel& product) {
    if (product.Id != _bank.GetPurchaseId() || !std::exchange(_isWaiting, false)) return;
    _bank.EndPurchase();
    OnApplyFail();
}

/// The store has just handed out all that was paid for before the game was closed: the rest was never bought.
void PiggyBankApplier::ForgetPurchaseOfLastRun() {
    if (!_isWaiting && _bank.IsBeingBought()) _bank.EndPurchase();
}
