#include "game/offers/personal/offer_window.h"

#include "engine/device/reachability.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/economy/shop_availability.h"
#include "game/economy/shop_product_view.h"
#include "game/frame/log/logger.h"
#include "game/offers/personal/offer_analytics.h"
#include "game/offers/personal/offer_config.h"
#include "game/offers/personal/offer_model.h"
#include "game/ui/shared_windows/message_window.h"
#include "game/ui/widgets/button_animation.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/session_windows.h"
#include "game/ui/windows/window_controller_factory.h"

#include <algorithm>

COMPONENT(OfferWindowView)
COMPONENT(OfferMapIcon)
WINDOW_CONTROLLER(OfferWindow, OfferWindowController)

using Action = WindowActionType;

// ---- What is seen

void OfferWindowView::InitView(const OfferItemDef& offer) {
    constexpr float Largest = 1.25f, MostInFullSize = 4.1f;
    int gems = CountOf(ShopProductType::Gem, offer.Rewards);
    _gems->SetActive(gems > 0);
    _gemsOfferText->SetText(std::to_string(gems));
    _saleText->SetText(Format("-{0}%", offer.ProfitPercent));
    std::vector<ShopProductView*> views;
    _others->FindAllBelow(views, true);
    int others = 0;
    for (ShopProductView* view : views) {
        auto reward = std::ranges::find(offer.Rewards, view->ShopProductType(), &ShopProduct::Type);
        if (reward == offer.Rewards.end() || reward->Type == ShopProductType::Gem) {
            view->Hide();
            continue;
        }
        others++;
        view->Show();
        view->SetValue(*reward, LocalizationProvider());
    }
    _others->SetActive(others > 0);
    _others->SetLocalScale(std::min(Largest, MostInFullSize / static_cast<float>(std::max(others, 1))));
    if (!_banners.empty()) // one after the other look different
        _banner->SetPicture(_banners[static_cast<size_t>(std::max(offer.Order - 1, 0)) % _banners.size()]);
}

void OfferWindowView::SetPrice(const std::string& price, bool canBuy) {
    _buyButtonText->SetText(price);
    _buyButton->SetInteractable(canBuy);
}

// ---- What is done

void OfferWindowController::OnInitialized(const CustomObject&) {
    _offer = Services().Offers.GetOfferToShow();
    if (!_offer) { // its time was up while it waited to greet; nobody hears before the window is open
        After(this, 0, [this] { CallAction(CreateArgs(Action::CloseWindow)); });
        return;
    }
    MyView().InitView(*_offer);
    ShowPrice();
    Services().Shop.OnInitialized().Subscribe(this, &OfferWindowController::ShowPrice);
    Services().Store.OnSuccessPurchase().Subscribe(this, &OfferWindowController::OnBought);
    Services().Store.OnFailedPurchase().Subscribe(this, &OfferWindowController::OnNotBought);
    Services().Session.SetOfferWindowWasShow(true);
    Services().Analytics.WindowOpened();
}

void OfferWindowController::ShowPrice() {
    const InAppPurchaseModel* product = Services().Products.GetInAppPurchaseModel(_offer->PurchaseId);
    MyView().SetPrice(product ? product->GetPriceView() : "", product && Services().Shop.IsInitialized());
}

void OfferWindowController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType == Action::Buy) return Buy();
    if (args.ActionType == Action::CloseWindow) Services().Analytics.WindowClosed();
    WindowControllerOf::OnActionDone(args);
}

void OfferWindowController::Buy() {
    if (!_offer || std::exchange(_isBuying, true)) return;
    if (Services().Reachability.State() == ReachabilityState::None)
        return WindowControllerOf::OnActionDone(
            CreateArgs(Action::ShowNoInternetWindow, CustomObject(MessageWindowModel::NoInternet())));
    Logger::Log("Покупаем оффер " + _offer->Id);
    View().Block(Type()); // until the store has answered
    Services().Store.BuyInApp(_offer->PurchaseId);
}

/// Also one that he has paid for before: then the town thanks him, and he shall not buy it again.
void OfferWindowController::OnBought(const InAppPurchaseModel& product) {
    if (product.Id != _offer->PurchaseId) return;
    WindowControllerOf::OnActionDone(_isBuying ? CreateArgs(Action::ShowPurchaseSuccess, CustomObject(product))
                                               : CreateArgs(Action::CloseWindow));
}

void OfferWindowController::OnNotBought(const InAppPurchaseModel& product) {
    if (product.Id != _offer->PurchaseId || !std::exchange(_isBuying, false)) return;
    View().Unblock();
    WindowControllerOf::OnActionDone(CreateArgs(Action::ShowPurchaseFail));
}

// ---- Its icon

void OfferMapIcon::Init(IOfferModelInformer& offers, IFormattedTimeProvider& format) {
    _offers = &offers;
    _timerView->SetFormatProvider(format);
    OnFrame();
}

void OfferMapIcon::OnFrame() {
    if (!_offers) return;
    double seconds = (_offers->GetCurrentOfferFinishDate() - DeviceClock::Now()).TotalSeconds();
    if (seconds >= 0) return _timerView->SetSecondsLeft(static_cast<float>(seconds));
    _offers = nullptr;
    RemoveIcon();
}

BaseMapIcon* OfferIconProvider::GetIcon() {
    if (!_offers.GetOfferToShow()) return nullptr;
    if (_offerMapIcon) return _offerMapIcon.Get();
    _offerMapIcon = _pieces.Create<OfferMapIcon>(PrefabType::OfferMapIcon);
    if (!_offerMapIcon) {
        Logger::LogError("OfferMapIcon can't created ");
        return nullptr;
    }
    _offerMapIcon->OnClick.Subscribe(this, [this] { OnClick(Action::Show, WindowType::OfferWindow); });
    _offerMapIcon->Init(_offers, _format);
    return _offerMapIcon.Get();
}

// ---- Which window follows

void OfferWindowActions::InitActions(WindowScenario& town) {
    using Window = WindowType;
    town.AddGreeting(Window::OfferWindow);
    town.AddReplacing(Window::OfferWindow, Action::ShowNoInternetWindow, Window::MessageWindow);
    town.AddReplacing(Window::OfferWindow, Action::ShowPurchaseSuccess, Window::PurchaseSuccess);
    town.AddOpening(Window::OfferWindow, Action::ShowPurchaseFail, Window::PurchaseFail);
}
