#include "game/offers/piggy_bank/piggy_bank_windows.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/slider.h"
#include "game/economy/shop_availability.h"
#include "game/offers/piggy_bank/piggy_bank.h"
#include "game/offers/piggy_bank/piggy_bank_applier.h"
#include "game/offers/piggy_bank/piggy_bank_timer.h"
#include "game/ui/windows/window_controller_factory.h"

#include <algorithm>

COMPONENT(PiggyBankMainWindowView)
COMPONENT(PiggyBankInfoWindowView)
COMPONENT(PiggyBankPromoWindowView)
WINDOW_CONTROLLER(PiggyBankMainWindow, PiggyBankMainWindowController)
WINDOW_CONTROLLER(PiggyBankInfoWindow, WindowController)
WINDOW_CONTROLLER(PiggyBankPromoWindow, PiggyBankPromoWindowController)

// ---- The bank

void PiggyBankMainWindowView::OnInitialized(const CustomObject&) {
    _timerView->Run(Services().Bank, ViewProviders().FormattedTimeProvider());
    Services().Shop.OnInitialized().Subscribe(this, &PiggyBankMainWindowView::ShowState); // it knows the price now
    ShowState();
}

void PiggyBankMainWindowView::ShowState() {
    const PiggyBank& bank = Services().Bank;
    int gems = _shownGems = bank.CurrentGemsCount();
    bool isEnough = gems >= bank.GetMinCountGems(), isFull = bank.IsFull();
    _pigState1->SetActive(!isEnough);
    _pigState2->SetActive(isEnough && !isFull);
    _pigState3->SetActive(isFull);
    _fullText->SetActive(isFull);
    _gems->SetText(std::to_string(gems));
    _pigState1Text->Object().SetActive(!isEnough);
    _pigState1Text->SetText(Localize("wnd.PiggyBankMainWindow.description", bank.GetMinCountGems()));

    const InAppPurchaseModel* product = Services().Products.GetInAppPurchaseModel(bank.GetPurchaseId());
    _buyButtonText->SetText(
        Localize("wnd.PiggyBankPrice.button", std::string_view(product ? product->GetPriceView() : "")));
    _buyButton->SetInteractable(isEnough && product && Services().Shop.IsInitialized());
}

/// What it shows holds no more. Before it goes what lies above it.
static void CloseOutdated(WindowController& window) {
    for (int i = 0; i < 2 && !window.IsClosed(); i++)
        window.CallAction({window.Type(), WindowActionType::CloseWindow, {}});
}

/// A new bank begins at once.
static void StartAnew(PiggyBank& bank, WindowController& window) {
    bank.ActivatePiggyBank(0);
    CloseOutdated(window);
}

void PiggyBankMainWindowController::OnInitialized(const CustomObject&) {
    MyView().Timer().TimerFinished.Subscribe(this, [this] { StartAnew(Services().Bank, *this); });
    Services().Applier.OnApplySuccess.Subscribe(this, &PiggyBankMainWindowController::OnBought);
    Services().Applier.OnApplyFail.Subscribe(this, &PiggyBankMainWindowController::OnNotBought);
    Services().Applier.OnLatePurchase.Subscribe(this, [this] { CloseOutdated(*this); });
}

void PiggyBankMainWindowController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType != WindowActionType::BuyInApp) return WindowControllerOf::OnActionDone(args);
    View().Block(Type()); // until the store has answered
    Services().Applier.BuyPiggyBank(MyView().ShownGems());
}

void PiggyBankMainWindowController::OnBought(int gems) {
    WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::ShowPiggyBankOpenWindow, CustomObject(gems)));
}

void PiggyBankMainWindowController::OnNotBought() {
    View().Unblock();
    WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::ShowPurchaseFail));
}

// ---- How it grows

void PiggyBankInfoWindowView::OnInitialized(const CustomObject&) {
    const PiggyBank& bank = Services().Bank;
    auto showReward = [&](const Ref<Label>& label, LevelDifficulty difficulty) {
        label->SetText("+" + std::to_string(bank.GetCollectGemsCount(difficulty)));
    };
    showReward(_normalRewardText, LevelDifficulty::Normal);
    showReward(_hardRewardText, LevelDifficulty::Hard);
    showReward(_superhardRewardText, LevelDifficulty::SuperHard);

    int gems = bank.CurrentGemsCount();
    auto most = static_cast<float>(std::max(1, bank.GetMaxCountGems()));
    _currentGemsText->SetText(std::to_string(gems));
    _progressSlider->SetValue(gems == 0 ? 0 : std::clamp(static_cast<float>(gems) / most, _minSliderValue, 1.0f));
    _minGems->SetText(std::to_string(bank.GetMinCountGems()));
    _maxGems->SetText(std::to_string(bank.GetMaxCountGems()));
    float place = static_cast<float>(bank.GetMinCountGems()) / most * UiRect::Of(_progressSlider->Object()).Size().X;
    _minGemsBubble->SetAnchoredPosition({place, _minGemsBubble->AnchoredPosition().Y});
}

// ---- What is said of it

void PiggyBankPromoWindowView::OnInitialized(const CustomObject&) {
    _timerView->Run(Services().Bank, ViewProviders().FormattedTimeProvider());
    _gems->SetText(std::to_string(Services().Bank.CurrentGemsCount()));
    OnLocalizationChange();
}

void PiggyBankPromoWindowView::OnLocalizationChange() {
    const PiggyBank& bank = Services().Bank;
    bool wasBought = bank.PiggyBankBuyCount() != 0;
    _titleText->SetText(Localize(wasBought ? "wnd.PiggyBankPurchaseWindow.title" : "wnd.PiggyBankStartWindow.title"));
    _descriptionText->SetText(wasBought ? Localize("wnd.PiggyBankPurchaseWindow.description")
                                        : Localize("wnd.PiggyBankMainWindow.description", bank.GetMinCountGems()));
}

void PiggyBankPromoWindowController::OnInitialized(const CustomObject&) {
    Services().Bank.SetPromoWasShow(); // thanks do not come twice
    MyView().Timer().TimerFinished.Subscribe(this, [this] { StartAnew(Services().Bank, *this); });
}

// ---- Which window follows

void PiggyBankWindowActions::InitActions(WindowScenario& town) {
    using Window = WindowType;
    using Action = WindowActionType;
    town.AddOpening(Window::MetagameMainWindow, Action::ShowPiggyBankPromoWindow, Window::PiggyBankPromoWindow);
    for (Window bank : {Window::PiggyBankMainWindow, Window::PiggyBankPromoWindow}) {
        town.AddOpening(bank, Action::ShowPiggyBankInfoWindow, Window::PiggyBankInfoWindow);
        town.AddGreeting(bank);
    }
    town.AddClosing(Window::PiggyBankInfoWindow);
    town.AddOpening(Window::PiggyBankMainWindow, Action::ShowPurchaseFail, Window::PurchaseFail);
    town.AddReplacing(Window::PiggyBankMainWindow, Action::ShowPiggyBankOpenWindow, Window::PiggyBankOpenWindow);
    town.AddReplacing(Window::PiggyBankOpenWindow, Action::ShowPiggyBankPromoWindow, Window::PiggyBankPromoWindow);
}
