#include "game/ui/shops/gems_shop_window.h"

#include "engine/device/reachability.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_area.h"
#include "engine/ui/ui_motion.h"
#include "game/analytics/purchase_analytics.h"
#include "game/economy/animated_counter.h"
#include "game/economy/purchases/payment_statistics.h"
#include "game/economy/shop_model.h"
#include "game/economy/user_currency.h"
#include "game/frame/log/logger.h"
#include "game/frame/time/time_provider.h"
#include "game/storage/config_provider.h"
#include "game/ui/mascot/mascot.h"
#include "game/ui/shops/gems_shop_animation.h"
#include "game/ui/shops/shop_item_view.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/ui_manager_proxy.h"
#include "game/ui/windows/window_controller_factory.h"

#include <algorithm>

COMPONENT(GemsShopWindowView)
WINDOW_CONTROLLER(GemsShop, GemsShopWindowController)

// ---- What is sold

void GemsShopWindowView::OnInitialized(const CustomObject&) {
    _maxPurchase = Services().Payments.GetMaxPurchase();
    InitItems();
    _gemsText->UpdateCounterImminently(Services().Wallet.GetCurrencyCount(CurrencyType::Gems));
    _openAllButton->Object().SetActive(false);
    _openAllButton->Clicked.Subscribe(this, &GemsShopWindowView::ShowAllItems);
    _closeButton->Clicked.Subscribe(this, &GemsShopWindowView::OnCloseButton);
    Actions[WindowActionType::Show] = [this](const CustomObject&) { ShowItems(); };
    Actions[WindowActionType::CloseWindow] = [this](const CustomObject& data) { CloseWindow(data); };
}

void GemsShopWindowView::InitItems() {
    std::vector<GemsShopItemUIAnimationStrategy*> animations;
    for (const auto& item : _itemViews) animations.push_back(&item->Animation());
    _windowAnimator->Init(animations);
    std::erase_if(_itemViews, [this](const auto& item) { return !InitItem(*item); });
}

/// False when there is nothing to sell.
bool GemsShopWindowView::InitItem(ShopItemView& item) {
    item.Hide();
    const InAppPurchaseModel* product = Services().Products.FindProductOf(item.ShopItemType());
    if (!product) return false;
    const GemsShopItemModel* content = Services().GemsShop.GetShopItemModel(*product);
    if (!content) {
        Logger::LogWarning(Format("GemsShop error! GemShopItemModel was not found for GemShopItemType: {0}",
                                  NameOf(item.ShopItemType())));
        return false;
    }
    item.Init(*product, *content, LocalizationProvider());
    item.ItemClick.Subscribe(this, &GemsShopWindowView::OnItemClick);
    if (IsShownAtFirst(item.ShopItemType())) item.Show();
    return true;
}

/// Each cohort that the player belongs to must list it.
bool GemsShopWindowView::IsShownAtFirst(GemsShopItemType type) const {
    const auto* shop = Services().Config.GetConfig<ShopModel>(ConfigType::Shop);
    if (!shop) return true;
    const auto& cohorts = shop->GemsShopViewCohortModel.GemsShopCohortViews;
    return std::all_of(cohorts.begin(), cohorts.end(), [&](const GemsShopCohortView& cohort) {
        bool isMeant = _maxPurchase >= cohort.MinPrice && (cohort.MaxPrice == 0 || _maxPurchase <= cohort.MaxPrice);
        const auto& types = cohort.ShopItemTypes;
        return !isMeant || std::find(types.begin(), types.end(), type) != types.end();
    });
}

// ---- What is seen

/// The button that shows all only comes when there is more to show.
void GemsShopWindowView::ShowItems() {
    if (_block) return; // it closes already
    _windowAnimator->AnimateOpening().Then([this] {
        bool isAllShown = std::all_of(_itemViews.begin(), _itemViews.end(),
                                      [](const auto& item) { return item->Object().IsActive(); });
        if (isAllShown || _block) return;
        _openAllButton->Object().SetLocalScale(0);
        _openAllButton->Object().SetActive(true);
        ScaleTo(_openAllButton, 1, 0.3f).Easing(Ease::OutBack);
    });
}

/// Whoever has paid before sees the dearest ones first, anybody else the cheapest.
void GemsShopWindowView::ShowAllItems() {
    constexpr float Interval = 0.08f;
    _openAllButton->Object().SetActive(false);
    std::stable_sort(_itemViews.begin(), _itemViews.end(), [this](const auto& one, const auto& other) {
        return _maxPurchase > 0 ? one->Price() > other->Price() : one->Price() < other->Price();
    });
    std::vector<ShopItemView*> newOnes;
    for (const auto& item : _itemViews) {
        item->Object().SetAsLastSibling();
        if (item->Object().IsActive()) continue;
        newOnes.push_back(item.Get());
        item->Show();
        item->Animation().HideAtOnce();
        item->Animation().Show(static_cast<float>(newOnes.size()) * Interval);
    }
    ScrollTo(newOnes);
}

/// So far that as many of them as possible can be seen, but the first one in any case.
void GemsShopWindowView::ScrollTo(const std::vector<ShopItemView*>& items) {
    _scrollRect->Content()->Object().Find<Layout>()->Rebuild();
    _scrollRect->SetHorizontalPosition(0);
    for (ShopItemView* item : {items.back(), items.front()}) _scrollRect->Show(UiRect::Of(item->Object()));
    Vector2 place = _scrollRect->Position();
    _scrollRect->SetHorizontalPosition(0);
    ::ScrollTo(_scrollRect, place, 0.6f).Easing(Ease::InOutSine);
}

void GemsShopWindowView::Unblock() {
    _block = false;
    _gemsText->UpdateCounter(Services().Wallet.GetCurrencyCount(CurrencyType::Gems));
}

void GemsShopWindowView::OnItemClick(const InAppPurchaseModel& product) {
    if (!std::exchange(_block, true)) OnActionDone(WindowActionType::BuyInApp, CustomObject(product));
}

void GemsShopWindowView::CloseWindow(const CustomObject& customObject) {
    if (std::exchange(_block, true)) return;
    PlaySound(SoundGroup::CloseBtn);
    if (_openAllButton->Object().IsActive()) ScaleTo(_openAllButton, 0, 0.3f);
    Infrastructure().TopPanelController.SetWindow(WindowType::Undefined);
    _windowAnimator->AnimateClosing(
        [this, customObject] { OnActionDone(WindowActionType::CloseWindow, customObject); });
}

/// Its closing has been heard when it began.
void GemsShopWindowView::PlayOnActionSound(WindowActionType actionType) {
    if (actionType != WindowActionType::CloseWindow) WindowView::PlayOnActionSound(actionType);
}

// ---- What is done

void GemsShopWindowController::OnInitialized(const CustomObject& payload) {
    const GemsShopWindowInfrastructure& services = Services();
    _levelRest.Begin(services.Level);
    _openTime = TimeProvider::Now();
    services.Counters.UpdateCounters();
    if (!payload.TryGetValue(_funnel)) {
        _funnel.AnalyticsEventType = AnalyticsEventType::OpenGemsShop;
        payload.TryGetValue(_funnel.AnalyticsEventType);
    }
    services.Funnel.OnFunnelEvent(_funnel, AnalyticsEventType::OpenGemsShop, GemsShopItemType::None);
    Sequence(this).Append(services.MascotFactory.GetMascotStateController().SetState(MascotState::None)).Then([this] {
        SendActionView(WindowActionType::Show, {});
    });
}

void GemsShopWindowController::SubscribeActions() {
    WindowControllerOf::SubscribeActions();
    Services().Store.OnSuccessPurchase().SubscribeKeyed(this, &GemsShopWindowController::OnSuccessPurchase);
    Services().Store.OnFailedPurchase().SubscribeKeyed(this, &GemsShopWindowController::OnFailedPurchase);
}

/// However it ends.
void GemsShopWindowController::UnsubscribeActions() {
    WindowControllerOf::UnsubscribeActions();
    Services().Store.OnSuccessPurchase().Unsubscribe(this, &GemsShopWindowController::OnSuccessPurchase);
    Services().Store.OnFailedPurchase().Unsubscribe(this, &GemsShopWindowController::OnFailedPurchase);
    int seconds = (TimeProvider::Now() - _openTime).Seconds(); // without the minutes
    Services().Funnel.OnFunnelEventCloseGemsShop(NameOf(_funnel.OpenFrom), seconds);
    _levelRest.End();
}

void GemsShopWindowController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType == WindowActionType::BuyInApp)
        BuyInApp(args);
    else
        WindowControllerOf::OnActionDone(args);
}

void GemsShopWindowController::BuyInApp(const WindowActionArgs& args) {
    if (Services().Reachability.State() == ReachabilityState::None)
        return WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::ShowNoInternetWindow));
    auto wanted = args.CustomObject.GetValue<InAppPurchaseModel>();
    if (InAppPurchaseModel* product = Services().Products.GetInAppPurchaseModel(wanted.Id))
        product->FunnelModel = _funnel;
    if (_funnel.AnalyticsEventType != AnalyticsEventType::None)
        Services().Funnel.OnFunnelEvent(_funnel, AnalyticsEventType::PressBuyIAPButton, wanted.ShopItemType);
    Services().Store.BuyInApp(wanted.Id);
}

void GemsShopWindowController::OnSuccessPurchase(const InAppPurchaseModel& product) {
    Services().Store.ForgetLatePurchase(product); // else the town would thank for it, too
    WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::ShowPurchaseSuccess, CustomObject(product)));
}

void GemsShopWindowController::OnFailedPurchase(const InAppPurchaseModel&) {
    Services().UIManager.AddWindow(WindowType::PurchaseFail, {});
}
