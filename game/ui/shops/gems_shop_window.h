// The shop in which gems are bought with money, alone or in packs. A purchase is granted by the store before this
// window hears of it; the windows of purchase_windows.h follow.
//
// Whoever opens it tells in a FunnelModel on which way the player has come.
#pragma once
#include "engine/base/dates.h"
#include "game/analytics/funnel_model.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/ui/shops/level_rest.h"
#include "game/ui/windows/window_controller.h"

class AnimatedCounterView;
class Button;
class GemsShopWindowAnimator;
class IAnimatedCounterViewComposite;
class IConfigProvider;
class IFunnelBuyGemsAnalyticsEventObserver;
class IMascotFactory;
class IUIManagerProxy;
class IUserCurrencyProvider;
class PaymentHistoryService;
class Reachability;
class ScrollArea;
class ShopItemView;

struct GemsShopViewInfrastructure {
    IInAppPurchasesProvider& Products;
    IGemsShopFacade& GemsShop;
    IConfigProvider& Config;
    PaymentHistoryService& Payments;
    IUserCurrencyProvider& Wallet;
};

class GemsShopWindowView final : public WindowViewOf<GemsShopViewInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    /// While the player pays, it stays as it is until the purchase has gone through, or the window that tells of its
    /// failure has been closed.
    void Block(WindowType) override {}
    void Unblock() override;

    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Items", _itemViews, Required);
        field("Scroll", _scrollRect, Required);
        field("Animator", _windowAnimator, Required);
        field("ShowAll", _openAllButton, Required);
        field("Close", _closeButton, Required);
        field("Gems", _gemsText, Required);
    }

protected:
    void CloseWindow(const CustomObject& customObject) override;
    void PlayOnActionSound(WindowActionType actionType) override;

private:
    void InitItems();
    bool InitItem(ShopItemView& item);
    bool IsShownAtFirst(GemsShopItemType type) const;
    void ShowItems();
    void ShowAllItems();
    void ScrollTo(const std::vector<ShopItemView*>& items);
    void OnItemClick(const InAppPurchaseModel& product);
    void OnCloseButton() { CloseWindow({}); }

    std::vector<Ref<ShopItemView>> _itemViews; // in the order in which they appear
    Ref<ScrollArea> _scrollRect;
    Ref<GemsShopWindowAnimator> _windowAnimator;
    Ref<Button> _openAllButton, _closeButton;
    Ref<AnimatedCounterView> _gemsText;

    float _maxPurchase = 0; // the most that the player has ever paid at once
    bool _block = false;    // taps are not answered
};

struct GemsShopWindowInfrastructure {
    IInAppPurchasesProvider& Products;
    IPurchasingFacade& Store;
    Reachability& Reachability;
    IFunnelBuyGemsAnalyticsEventObserver& Funnel;
    IAnimatedCounterViewComposite& Counters;
    IMascotFactory& MascotFactory;
    IUIManagerProxy& UIManager;
    LevelRestServices Level;
};

class GemsShopWindowController final : public WindowControllerOf<GemsShopWindowInfrastructure, GemsShopWindowView> {
protected:
    void OnInitialized(const CustomObject& payload) override;
    void SubscribeActions() override;
    void UnsubscribeActions() override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void BuyInApp(const WindowActionArgs& args);
    void OnSuccessPurchase(const InAppPurchaseModel& product);
    void OnFailedPurchase(const InAppPurchaseModel& product);

    FunnelModel _funnel;
    DateTime _openTime;
    LevelRest _levelRest;
};
