#include "game/ui/level_screens/level_scenario.h"

#include "engine/base/boundary.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/time/application_pause.h"
#include "game/level/leave_level.h"
#include "game/level/level_feature.h"
#include "game/level/lose_conditions.h"
#include "game/ui/windows/window_controller_factory.h"

using Window = WindowType;
using Action = WindowActionType;

WINDOW_SCENARIO(KitchenGameplay, KitchenGameplayControlWindowScenario)

KitchenGameplayControlWindowScenario::KitchenGameplayControlWindowScenario(const LevelScenarioServices& services)
    : ShopScenario(WindowScenarioType::KitchenGameplay, services.WindowControllerProvider,
                   services.ShopInitializationStateProvider, AnalyticsEventType::OpenGemsShopFromTopBarCore),
      _services(services) {}

void KitchenGameplayControlWindowScenario::Execute(const CustomObject&) {
    OnAddWindow(Window::KitchenGameplay);
    UpdateState(WindowScenarioState::InProgress);
}

void KitchenGameplayControlWindowScenario::InitializeActions() {
    AddPauseActions();
    AddLossActions();
    AddWinActions();
    AddBuyBoosterActions();
    AddShopActions();
    AddWaysToShops();
    AddClosing(Window::ChooseCustomizeWindow);
    for (IAdditionalWindowActionHandler* feature : _services.AdditionalActions) feature->InitLevelActions(*this);
}

void KitchenGameplayControlWindowScenario::CloseCurrentWindow() {
    IWindowController* window = CurrentWindowController();
    if (window && window->Type() != Window::KitchenGameplay) window->Close();
}

// ---- The pause

void KitchenGameplayControlWindowScenario::AddPauseActions() {
    AddAction(Window::KitchenGameplay, Action::Pause, [this] { OnPause(); });
    AddClosing(Window::Pause);
    AddAction(Window::Pause, Action::OnAddWindowExitOnPause, [this] { OnAddWindowWithDelay(Window::Exit); });
    AddAction(Window::Exit, Action::CloseWindow, [this] { OnAddWindowWithDelay(Window::Pause); });
    AddAction(Window::Exit, Action::Restart, [this] { LeaveAfterLoss(); });
}

void KitchenGameplayControlWindowScenario::OnPause() {
    if (_services.PauseAvailableProvider.PauseAvailable()) OnAddWindow(Window::Pause);
}

// ---- The level is over

void KitchenGameplayControlWindowScenario::AddLossActions() {
    AddReplacing(Window::RestrictionItemVewWindow, Action::OnAddedWindowRestriction, Window::Restriction);
    AddAction(Window::Restriction, Action::CloseWindow,
              [this](const WindowActionArgs& args) { OnRestrictionClosed(args); });
    AddRepeatWindow(Window::RepeatWindow);
    AddGivingUp(Window::ProofLevelLoseWindow);
}

void KitchenGameplayControlWindowScenario::AddRepeatWindow(Window window) {
    AddAction(window, Action::CloseWindow, [this] { CloseLastWindow(); });
    AddReturning(window, Action::RestartOnBuyBooster);
}
void KitchenGameplayControlWindowScenario::AddGivingUp(Window window, Action actionType) {
    AddAction(window, actionType, [this] { OnLoseLevel(); });
}
void KitchenGameplayControlWindowScenario::AddLeaving(Window window, SceneType scene) {
    AddAction(window, Action::CloseWindow, [this, scene] {
        CloseLastWindow();
        _services.LeaveLevelController.LoseAndLoadScene(scene);
    });
}

/// Whoever goes on says whether something had been lost; whoever gives up says nothing.
void KitchenGameplayControlWindowScenario::OnRestrictionClosed(const WindowActionArgs& args) {
    bool wasLost = false;
    if (!args.CustomObject.TryGetValue(wasLost)) return LeaveAfterLoss(CustomObject(Window::Restriction));
    CloseCurrentWindow();
    if (!wasLost) return;
    _services.LoseConditionStrategy.Restore();
    _services.LoseConditionStrategy.RemoveRestriction();
}

Window KitchenGameplayControlWindowScenario::AfterLoss() const {
    Window window = Window::Undefined;
    for (ILevelFeature* feature : _services.Features)
        if (window == Window::Undefined)
            Guarded("what follows a lost level", *feature, [&] { window = feature->AfterLoss(); });
    return window;
}

void KitchenGameplayControlWindowScenario::LeaveAfterLoss(const CustomObject& forRepeatWindow) {
    const KitchenLevelModel* level = _services.KitchenCoreModelsInformer.CurrentLevelModel();
    Window next = AfterLoss();
    if (next == Window::Undefined && level && level->LevelType == LevelType::Proof) next = Window::ProofLevelLoseWindow;
    if (next == Window::Undefined) return OnLoseLevel(forRepeatWindow);
    CloseCurrentWindow();
    OnAddWindow(next);
}

void KitchenGameplayControlWindowScenario::OnLoseLevel(const CustomObject& forRepeatWindow) {
    if (!_services.LeaveLevelController.OnLoseLevel()) return CloseLastWindow();
    CloseCurrentWindow();
    OnAddWindow(_services.KitchenCoreModelsInformer.WindowTypeCoreProvider().RepeatWindowType(), forRepeatWindow);
}

void KitchenGameplayControlWindowScenario::AddWinActions() {
    AddOpening(Window::WinWindow, Action::VideoAdNoVideo, Window::MessageWindow);
    AddOpening(Window::WinWindow, Action::GetReward, Window::RewardScreen);
    AddClosing(Window::RewardScreen);
}

// ---- The shop for boosters. From the kitchen it is entered and left; other windows go, and come again after it.

void KitchenGameplayControlWindowScenario::AddBuyBoosterActions() {
    AddOpening(Window::KitchenGameplay, Action::BuyBooster, Window::BuyBoosterWindow);
    AddReturning(Window::Pause, Action::OnAddScenarioBuyBooster);
    AddAction(Window::BuyBoosterWindow, Action::CloseWindow, [this] { OnBuyBoosterClosed(); });
    AddAction(Window::BuyBoosterWindow, Action::BoosterWasBought, [this] { OnBoosterWasBought(); });
}

void KitchenGameplayControlWindowScenario::AddReturning(Window from, Action actionType) {
    AddAction(from, actionType, [this, from](const WindowActionArgs& args) {
        _afterBuyBooster = from;
        OnAddWindowWithDelay(Window::BuyBoosterWindow, args.CustomObject);
    });
}

void KitchenGameplayControlWindowScenario::OnBuyBoosterClosed() {
    if (auto next = std::exchange(_afterBuyBooster, {})) return OnAddWindowWithDelay(*next);
    CloseCurrentWindow();
}

void KitchenGameplayControlWindowScenario::OnBoosterWasBought() {
    auto next = std::exchange(_afterBuyBooster, {});
    if (!next) return CloseCurrentWindow();
    if (IWindowController* shop = CurrentWindowController()) shop->InstantClose();
    OnAddWindow(*next);
}

// ---- The shop for gems; and that for appliances, between two tries

void KitchenGameplayControlWindowScenario::AddWaysToShops() {
    for (Window from : {Window::Pause, Window::Restriction}) AddGemsShop(from);

    AddAction(Window::RepeatWindow, Action::ShowUpgradeShop, [this](const WindowActionArgs& args) {
        OnAddWindowWithDelay(Window::UpgradeShopWindow, args.CustomObject);
    });
    for (Action leave : {Action::CloseWindow, Action::StartLevel})
        AddAction(Window::UpgradeShopWindow, leave, [this] { OnAddWindowWithDelay(Window::RepeatWindow); });
}
