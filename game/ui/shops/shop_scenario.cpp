#include "game/ui/shops/shop_scenario.h"

#include "game/analytics/funnel_model.h"
#include "game/economy/shop_availability.h"
#include "game/ui/shared_windows/message_window.h"
#include "game/ui/shops/shop_window_models.h"
#include "game/ui/windows/window_controller_factory.h"

using Window = WindowType;
using Action = WindowActionType;

void ShopScenario::AddShopActions() {
    AddGemsShopActions();
    AddUpgradeShopActions();
}

// ---- Gems

void ShopScenario::AddGemsShopActions() {
    for (Window from : {Window::BuyBoosterWindow, Window::ItemUpgradeWindow, Window::GiftsCalendarBuyWindow})
        AddGemsShop(from);
    AddAction(Window::MessageWindow, Action::CloseWindow, [this] {
        _shop.OnInitialized().Unsubscribe(this, &ShopScenario::OnShopInitialized);
        CloseCurrentWindow();
        CheckWindowQueue(); // a window that has greeted him may have given up
    });

    AddClosing(Window::GemsShop);
    AddAction(Window::GemsShop, Action::ShowNoInternetWindow, [this] {
        CloseCurrentWindow();
        ShowNoInternet();
    });
    AddReplacing(Window::GemsShop, Action::ShowPurchaseSuccess, Window::PurchaseSuccess);
    // What lies below stays: the player has come from there to buy something.
    AddReplacing(Window::PurchaseSuccess, Action::CloseWindow, Window::ShopRewardScreen);
    AddClosing(Window::ShopRewardScreen);
    AddClosing(Window::PurchaseFail);
}

void ShopScenario::AddGemsShop(Window from, Action actionType) {
    AddAction(from, actionType, [this](const WindowActionArgs& args) { OpenGemShop(args.CustomObject); });
}
void ShopScenario::AddGemsShop(Window from, Action actionType, AnalyticsEventType openFrom) {
    AddAction(from, actionType, [this, openFrom] { OpenGemShop(openFrom); });
}

void ShopScenario::ShowNoInternet() {
    OnAddWindow(Window::MessageWindow, CustomObject(MessageWindowModel::NoInternet()));
}

void ShopScenario::OpenGemShop(const CustomObject& funnel) {
    if (!funnel.HasValue<FunnelModel>()) return OpenGemShop(_topBar);
    if (_shop.IsInitialized()) return OnAddWindow(Window::GemsShop, funnel);
    if (_shop.HasConnection())
        OnAddWindow(Window::MessageWindow, CustomObject(MessageWindowModel::ShopIsClosed()));
    else
        ShowNoInternet();
    _shop.OnInitialized().SubscribeKeyed(this, &ShopScenario::OnShopInitialized);
}
void ShopScenario::OpenGemShop(AnalyticsEventType openFrom) {
    OpenGemShop(CustomObject(FunnelModel{AnalyticsEventType::OpenGemsShop, openFrom}));
}

void ShopScenario::OnShopInitialized() {
    _shop.OnInitialized().Unsubscribe(this, &ShopScenario::OnShopInitialized);
    if (IWindowController* message = WindowControllers().GetController(Window::MessageWindow)) message->Close();
    OnAddWindow(Window::GemsShop, CustomObject(FunnelModel{AnalyticsEventType::OpenGemsShop, _topBar}));
}

// ---- Appliances

void ShopScenario::AddUpgradeShopActions() {
    auto addItemWindow = [this](Action action, Window next) {
        AddAction(Window::UpgradeShopWindow, action, [this, next](const WindowActionArgs& args) {
            if (args.CustomObject.HasValue<SelectUpgradeModel>()) OnAddWindow(next, args.CustomObject);
        });
    };
    addItemWindow(Action::ShowItemUpgradeWindow, Window::ItemUpgradeWindow);
    addItemWindow(Action::OnBlockUpgradeClick, Window::UpgradeMessageWindow);
    AddClosing(Window::ItemUpgradeWindow);
    AddAction(Window::ItemUpgradeWindow, Action::ItemUpgradeSuccessful, [this] { OnItemUpgraded(); });
    AddClosing(Window::UpgradeMessageWindow);
}

void ShopScenario::OnItemUpgraded() {
    CloseCurrentWindow();
    if (IWindowController* shop = CurrentWindowController())
        shop->CallAction({Window::UpgradeShopWindow, Action::ItemUpgradeSuccessful, {}});
}
