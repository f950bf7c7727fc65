#include "game/ui/shops/purchase_windows.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/economy/animated_counter.h"
#include "game/economy/reward_flights.h"
#include "game/economy/shown_currency.h"
#include "game/economy/trade_contract.h"
#include "game/economy/user_currency.h"
#include "game/frame/log/logger.h"
#include "game/ui/windows/window_controller_factory.h"

#include <algorithm>

COMPONENT(ShopRewardWindowView)
WINDOW_CONTROLLER(PurchaseSuccess, PurchaseSuccessWindowController)
WINDOW_CONTROLLER(PurchaseFail, WindowController)
WINDOW_CONTROLLER(ShopRewardScreen, ShopRewardWindowController)

// ---- Thanks

void PurchaseSuccessWindowController::OnInitialized(const CustomObject& payload) {
    _product = payload;
    _levelRest.Begin(Services().Level);
}

void PurchaseSuccessWindowController::UnsubscribeActions() {
    WindowControllerOf::UnsubscribeActions();
    _levelRest.End();
}

void PurchaseSuccessWindowController::OnActionDone(const WindowActionArgs& args) {
    WindowControllerOf::OnActionDone(CreateArgs(args.ActionType, _product));
}

// ---- What was bought

void ShopRewardWindowController::OnInitialized(const CustomObject& payload) {
    _levelRest.Begin(Services().Level);
    if (InAppPurchaseModel product; payload.TryGetValue(product))
        return MyView().PlayRewardAnimation(GetRewards(product));
    Logger::LogError("PurchaseModel not found!");
    Close();
}

void ShopRewardWindowController::UnsubscribeActions() {
    WindowControllerOf::UnsubscribeActions();
    _levelRest.End();
}

std::vector<ShopProduct> ShopRewardWindowController::GetRewards(const InAppPurchaseModel& product) const {
    if (!product.Brought.empty()) return product.Brought;
    if (product.ContractType != TradeContractType::None) {
        const TradeContractModel* contract = Services().Contracts.TryGetContact(product.ContractType);
        return contract ? contract->RewardedProducts : std::vector<ShopProduct>();
    }
    const GemsShopItemModel* item = Services().GemsShop.GetShopItemModel(product);
    return item ? item->Reward : std::vector<ShopProduct>();
}

void ShopRewardWindowView::PlayRewardAnimation(const std::vector<ShopProduct>& rewards) {
    constexpr float EffectAfter = 0.1f, FliesAfter = 0.8f, ComesIn = 0.25f, GoesIn = 0.9f; // with them
    ShowCountersBefore(rewards);
    Services().Rewards.InitRewards(rewards, *_gifts);
    Services().Rewards.ShowGifts();
    _effect->SetAlpha(0);
    Sequence(this)
        .Insert(EffectAfter, FadeTo(_effect, 1, ComesIn))
        .Insert(EffectAfter + FliesAfter, FadeTo(_effect, 0, GoesIn))
        .Insert(EffectAfter + FliesAfter, [this] { Fly(); });
}

/// As if nothing had come yet: each catches up when its reward arrives.
void ShopRewardWindowView::ShowCountersBefore(const std::vector<ShopProduct>& rewards) const {
    const ShopRewardInfrastructure& services = Services();
    for (const ShopProduct& reward : rewards) {
        CurrencyType currency = services.CurrencyTypes.GetCurrencyType(reward.Type);
        if (currency == CurrencyType::None) continue;
        int before = services.Wallet.GetCurrencyWallet(currency).Amount - reward.Count;
        services.ShownCurrency.SetFakeCurrency(currency, std::max(0, before)); // he may have spent it already
        services.Counters.UpdateCounterImminently(currency);
        services.ShownCurrency.RemoveFakeCurrency(currency);
    }
}

void ShopRewardWindowView::Fly() {
    PlaySound(SoundGroup::StarFly);
    Services().Rewards.PlayAnimationReward([self = Ref<ShopRewardWindowView>(this)] {
        if (self) self->OnActionDone(WindowActionType::CloseWindow);
    });
}
