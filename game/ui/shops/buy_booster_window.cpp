#include "game/ui/shops/buy_booster_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/analytics/funnel_model.h"
#include "game/analytics/level_analytics.h"
#include "game/analytics/purchase_analytics.h"
#include "game/economy/animated_counter.h"
#include "game/economy/trade_contract.h"
#include "game/level/boosters/user_booster.h"
#include "game/names/booster_names.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

#include <algorithm>

COMPONENT(BuyBoosterWindowView)
WINDOW_CONTROLLER(BuyBoosterWindow, BuyBoosterWindowController)

// ---- What is seen

void BuyBoosterWindowView::OnInitialized(const CustomObject&) {
    Infrastructure().TopPanelController.OnButtonClick().Subscribe(this, &BuyBoosterWindowView::OnTopPanelButton);
}

void BuyBoosterWindowView::OnTopPanelButton(WindowActionType action) {
    if (action == WindowActionType::ShowGemsShop) OnActionDone(WindowActionType::ShowGemsShop);
}

void BuyBoosterWindowView::Offer(const BoosterNames& booster, const TradeContractModel* contract) {
    auto number = static_cast<int>(booster.Type);
    _picture->SetPicture(Pictures::Get(Format("ui/boosters/{0}.large", booster.Type)));
    _name->SetKey(Format("Booster/booster.{0}.name", number));
    _description->SetKey(Format("Booster/booster.{0}.description", number));
    for (const auto& piece : _forSale) piece->SetActive(contract);
    if (!contract) return;
    _count->SetText(Format("x{0}", CountOf(booster.Product, contract->RewardedProducts)));
    _price->SetText(std::to_string(contract->GemPrice().value_or(0)));
}

// ---- What is done

void BuyBoosterWindowController::OnInitialized(const CustomObject& payload) {
    BuyBoosterWindowModel wanted;
    payload.TryGetValue(wanted);
    _booster = BoosterNames::Find(wanted.BoosterType);
    if (!_booster) throw std::invalid_argument("Incorrect window parameters!");
    _openedFrom = wanted.WindowType;
    MyView().Offer(*_booster, Services().TradeShopContractProvider.TryGetContact(_booster->Contract));
    _levelRest.Begin(Services().Level);
}

void BuyBoosterWindowController::UnsubscribeActions() {
    WindowControllerOf::UnsubscribeActions();
    _levelRest.End();
}

void BuyBoosterWindowController::OnActionDone(const WindowActionArgs& args) {
    args.ActionType == WindowActionType::BuyBooster ? Buy() : WindowControllerOf::OnActionDone(args);
}

void BuyBoosterWindowController::Buy() {
    if (!Services().TradeShopFacade.TryExchange(_booster->Contract)) {
        _wantsGems = true;
        FunnelModel funnel{_booster->Event, _booster->Event};
        return WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::ShowGemsShop, CustomObject(funnel)));
    }
    SendAnalytics();
    Services().Counters.UpdateCounters();
    WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::BoosterWasBought));
}

/// The gems shop sells packs with boosters, too.
void BuyBoosterWindowController::Unblock() {
    WindowControllerOf::Unblock();
    bool hasIt = Services().UserBoosterProvider.GetBoosterAmount(_booster->Type) > 0;
    if (std::exchange(_wantsGems, false) && hasIt) SendAnalytics();
}

void BuyBoosterWindowController::SendAnalytics() const {
    auto event = _openedFrom == WindowType::SelectLevelWindow ? AnalyticsEventType::BuyBoosterOnStart
                 : _openedFrom == WindowType::Pause           ? AnalyticsEventType::BuyBoosterInLevel
                 : _openedFrom == WindowType::RepeatWindow    ? AnalyticsEventType::BuyBoosterOnRetryLevel
                                                              : AnalyticsEventType::None;
    if (event != AnalyticsEventType::None) Services().BuyBoosterAnalytics.BuyBooster(event, _booster->Type);
    Services().FunnelAnalytics.OnExchangeGemsToBoostersEvent(_booster->Event);
}
