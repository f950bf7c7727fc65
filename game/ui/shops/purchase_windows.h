// What follows a purchase with money: thanks, and the things that were bought, which fly to their counters. Both only
// show; the player has everything since the store has said so. Their payload is the product.
#pragma once
#include "game/economy/purchases/in_app_purchases.h"
#include "game/ui/shops/level_rest.h"
#include "game/ui/windows/window_controller.h"

class CanvasGroup;
class IAnimatedCounterViewComposite;
class ICurrencyTypeMapper;
class IFakeUserCurrencyProvider;
class IRewardAnimationFacade;
class ITradeShopContractProvider;
class IUserCurrencyProvider;

struct PurchaseSuccessInfrastructure {
    LevelRestServices Level;
};

/// Hands the product on when it is closed.
class PurchaseSuccessWindowController final : public WindowControllerOf<PurchaseSuccessInfrastructure> {
protected:
    void OnInitialized(const CustomObject& payload) override;
    void UnsubscribeActions() override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    CustomObject _product;
    LevelRest _levelRest;
};

struct ShopRewardInfrastructure {
    ITradeShopContractProvider& Contracts;
    IGemsShopFacade& GemsShop;
    IRewardAnimationFacade& Rewards;
    IUserCurrencyProvider& Wallet;
    IFakeUserCurrencyProvider& ShownCurrency;
    ICurrencyTypeMapper& CurrencyTypes;
    IAnimatedCounterViewComposite& Counters;
    LevelRestServices Level;
};

/// Stays until the last one has arrived, since the counters are those of this window.
class ShopRewardWindowView final : public WindowViewOf<ShopRewardInfrastructure> {
public:
    void PlayRewardAnimation(const std::vector<ShopProduct>& rewards);
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Gifts", _gifts, Required);
        field("Effect", _effect, Required);
    }

private:
    void ShowCountersBefore(const std::vector<ShopProduct>& rewards) const;
    void Fly();

    Ref<SceneObject> _gifts;
    Ref<CanvasGroup> _effect; // behind the gifts, until they fly
};

class ShopRewardWindowController final : public WindowControllerOf<ShopRewardInfrastructure, ShopRewardWindowView> {
protected:
    void OnInitialized(const CustomObject& payload) override;
    void UnsubscribeActions() override;

private:
    std::vector<ShopProduct> GetRewards(const InAppPurchaseModel& product) const;

    LevelRest _levelRest;
};
