#include "game/ui/level_screens/pause_window.h"

#include "engine/scene/component_class.h"
#include "game/analytics/level_analytics.h"
#include "game/frame/scenes/load_scene.h"
#include "game/frame/sound/sound_provider.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/views/booster_rows.h"
#include "game/level/boosters/views/boosters_view_proxy.h"
#include "game/level/data_module.h"
#include "game/level/level_result.h"
#include "game/meta/metagame_availability.h"
#include "game/running_level/level_hold.h"
#include "game/ui/mascot/mascot.h"
#include "game/ui/shops/shop_window_models.h"
#include "game/ui/widgets/indicated_views.h"
#include "game/ui/widgets/size_mode.h"
#include "game/ui/windows/animated_window_elements.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(PauseWindowView)
WINDOW_CONTROLLER(Pause, PauseWindowController)

// ---- What is seen

void PauseWindowView::OnInitialized(const CustomObject&) {
    const PauseWindowInfrastructure& services = Services();

    _boostersContainerView->Initialize(services.BoosterController, services.BoosterConfigs, ViewProviders(),
                                       services.BoosterTimers, services.EndlessBoosterProvider,
                                       services.DataModule.GetKitchenLevelModel());
    _boostersContainerView->BlockEnabledButtons();
    _musicButton->SetIndicatorState(SoundProvider().Music());
    _soundButton->SetIndicatorState(SoundProvider().Sound());
    bool canLeave = services.MetagameAvailabilityProvider.IsMetagameAvailable();
    _leaveLevelButton->Object().SetActive(canLeave);
    _continueButtonSizeModeController->SetSize(canLeave ? SizeModeType::Small : SizeModeType::Big);

    _closeButton->Clicked.Subscribe(this, &PauseWindowView::OnContinue);
    _continueGameButton->Clicked.Subscribe(this, &PauseWindowView::OnContinue);
    _leaveLevelButton->Clicked.SubscribeOnce(this, &PauseWindowView::OnLeave);
    _soundButton->AddListener(this, &PauseWindowView::OnSound);
    _musicButton->AddListener(this, &PauseWindowView::OnMusic);
    _boostersContainerView->OnTryBuyBooster.Subscribe(this, &PauseWindowView::OnTryBuyBooster);
    _boostersContainerView->BoosterStateChanged.Subscribe(this, &PauseWindowView::OnBoosterStateChanged);
    Infrastructure().TopPanelController.OnButtonClick().Subscribe(this, &PauseWindowView::OnTopPanelButton);
    Actions[WindowActionType::BoosterWasBought] = [this](const CustomObject& data) {
        if (KitchenBoosterType booster; data.TryGetValue(booster)) _boostersContainerView->SelectBooster(booster);
    };
}

void PauseWindowView::Show() {
    WindowView::Show();
    _boostersContainerView->PlayAppearanceAnimation();
}

void PauseWindowView::SetInteractable(bool isInteractable) {
    for (const auto& button : {_closeButton, _leaveLevelButton, _continueGameButton})
        button->SetInteractable(isInteractable);
    _boostersContainerView->SetInteractable(isInteractable);
    _soundButton->SetInteractableState(isInteractable);
    _musicButton->SetInteractableState(isInteractable);
}

void PauseWindowView::Unblock() {
    Infrastructure().TopPanelController.SetWindow(WindowType::Pause);
    Infrastructure().TopPanelController.SetVisibleState(true);
    SetInteractable(true);
    _boostersContainerView->UpdateButtonsState();
    _boostersContainerView->BlockEnabledButtons();
}

void PauseWindowView::OnContinue() {
    OnActionDone(WindowActionType::UseBoosters);
    OnActionDone(WindowActionType::Unpause);
}

void PauseWindowView::OnSound() {
    SoundProvider().SetSound(!SoundProvider().Sound());
    _soundButton->SetIndicatorState(SoundProvider().Sound());
}

void PauseWindowView::OnMusic() {
    SoundProvider().SetMusic(!SoundProvider().Music());
    _musicButton->SetIndicatorState(SoundProvider().Music());
}

void PauseWindowView::OnLeave() { OnActionDone(WindowActionType::LeaveLevel); }

void PauseWindowView::OnTryBuyBooster(KitchenBoosterType booster) {
    OnActionDone(WindowActionType::BuyBooster, CustomObject(BuyBoosterWindowModel{WindowType::Pause, booster}));
}

void PauseWindowView::OnBoosterStateChanged() { _boostersContainerView->BlockEnabledButtons(); }

void PauseWindowView::OnTopPanelButton(WindowActionType action) {
    if (action == WindowActionType::ShowGemsShop) OnActionDone(WindowActionType::ShowGemsShop);
}

// ---- What is done

static LevelHold HoldOf(const PauseWindowInfrastructure& services) {
    return {services.PauseAvailableProvider, services.UpdateManager};
}

void PauseWindowController::OnInitialized(const CustomObject&) {
    HoldOf(Services()).Begin();
    Services().MascotFactory.GetMascotStateController().SetState(MascotState::None);
}

void PauseWindowController::Unblock() {
    Services().MascotFactory.GetMascotStateController().SetState(MascotState::None);
    WindowControllerOf::Unblock();
}

void PauseWindowController::OnActionDone(const WindowActionArgs& args) {
    WindowControllerOf::OnActionDone(args);
    switch (args.ActionType) {
    case WindowActionType::Unpause: return Unpause();
    case WindowActionType::UseBoosters: return UseBoosters();
    case WindowActionType::BuyBooster: return BuyBooster(args);
    case WindowActionType::LeaveLevel: return LeaveLevel();
    default: return;
    }
}

void PauseWindowController::Unpause() {
    HoldOf(Services()).End();
    WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::CloseWindow));
}

void PauseWindowController::UseBoosters() {
    std::vector<KitchenBoosterType> selected = Services().BoosterController.GetSelectedBoosters();
    Services().UseBoosterAnalyticsEventObserver.OnEvent(AnalyticsEventType::UseBoosterInLevel, selected);
    if (IKitchenBoostersView* view = Services().BoostersViewProxy.GetKitchenBoostersView())
        view->SetActiveBoostersAnimation(selected);
    Services().BoosterController.ConsumeSelectedBoosters();
}

void PauseWindowController::BuyBooster(const WindowActionArgs& args) {
    BuyBoosterWindowModel wanted;
    if (args.CustomObject.TryGetValue(wanted) && Services().BoosterController.GetBoosterCount(wanted.BoosterType) < 1)
        WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::OnAddScenarioBuyBooster, args.CustomObject));
}

/// Without a question, as long as it costs nothing.
void PauseWindowController::LeaveLevel() {
    if (!Services().MetagameAvailabilityProvider.IsMetagameAvailable()) return;
    const LevelResultModel& result = Services().LevelResultProvider.LevelResultModel();
    if (result.HealthPenalty)
        return WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::OnAddWindowExitOnPause));
    SceneType next = result.LevelType == LevelType::Alternative ? SceneType::AlternativeLevels : SceneType::Meta;
    Services().LevelResultProvider.SafeExitLevel();
    View().Hide();
    LoadSceneAfter(Anims()->HideDuration(), Services().LoadScreenPresenter, next);
}
