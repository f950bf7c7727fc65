#include "game/ui/level_screens/repeat_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/image.h"
#include "game/analytics/level_analytics.h"
#include "game/analytics/level_window_analytics.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/restaurant_icons.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/shop_availability.h"
#include "game/frame/scenes/load_scene.h"
#include "game/frame/sound/sound_provider.h"
#include "game/kitchen/dishes/kitchen_sound_player.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/views/booster_rows.h"
#include "game/level/level_feature.h"
#include "game/level/level_parameters.h"
#include "game/level/level_result.h"
#include "game/level/lives/user_health.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/mascot/mascot.h"
#include "game/ui/shops/shop_window_models.h"
#include "game/ui/widgets/info_bubble.h"
#include "game/ui/widgets/level_difficulty_views.h"
#include "game/ui/windows/animated_window_elements.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(RepeatWindowView)
WINDOW_CONTROLLER(RepeatWindow, RepeatWindowController)

// ---- What is seen

void RepeatWindowView::OnInitialized(const CustomObject&) {
    const RepeatWindowInfrastructure& services = Services();
    const ILevelParametersProvider& level = services.KitchenCoreModelsInformer.LevelParametersProvider();
    _levelInfoView->Init(level, LocalizationProvider(), _infoBubbleView.Get());
    _currentKitchen = services.KitchenCoreModelsInformer.CurrentKitchenType();
    ShowShopButton(services.UpgradeShopAvailableStateProvider.UpgradeShopAvailable());
    _windowTitleView.SetTitle(level.TitleLevelNumber(), level.Difficulty(), LocalizationProvider());
    _infoBubbleView->Init(SoundProvider(), LocalizationProvider());
    if (_imageIconKitchen) _imageIconKitchen->SetPicture(services.NextRestaurantIconConfig.GetPicture(_currentKitchen));
    InitBoosters(services);
    _difficultyViewSwitcher->Init(level.Difficulty());
    _closeButton->Clicked.Subscribe(this, &RepeatWindowView::OnClose);
    _tryAgainButton->Clicked.Subscribe(this, &RepeatWindowView::OnTryAgain);
    Actions[WindowActionType::BoosterWasBought] = [this](const CustomObject& data) {
        if (KitchenBoosterType booster; data.TryGetValue(booster)) _boostersContainerView->SelectBooster(booster);
    };
    SoundProvider().MuffleMusic(); // until the scene ends
}

BoostersContainerView& RepeatWindowView::BoostersContainerView() const { return *_boostersContainerView; }

void RepeatWindowView::ShowShopButton(bool isAvailable) {
    if (!_shopButton) return;
    _shopButton->Clicked.Subscribe(this, &RepeatWindowView::OnShop);
    _hasRecommendedUpgradePanel->SetActive(false);
    _shopButton->Object().SetActive(isAvailable);
    UiRect& tryAgain = _tryAgainButton->Place();
    if (!isAvailable) tryAgain.SetAnchoredPosition({0, tryAgain.AnchoredPosition().Y});
}

void RepeatWindowView::InitBoosters(const RepeatWindowInfrastructure& services) {
    services.BoosterController.ClearSelectedBoosters();
    _boostersContainerView->Initialize(services.BoosterController, services.BoosterConfigs, ViewProviders(),
                                       services.BoosterTimers, services.EndlessBoosterProvider,
                                       services.KitchenCoreModelsInformer.CurrentLevelModel());
    _boostersContainerView->BoosterStateChanged.Subscribe(this, &RepeatWindowView::OnBoosterStateChanged);
}

void RepeatWindowView::OnBoosterStateChanged() {
    _boostersContainerView->UpdateButtonsState();
    _boostersContainerView->SetInteractable(true);
}

void RepeatWindowView::Show() {
    WindowView::Show();
    _boostersContainerView->PlayAppearanceAnimation();
}

void RepeatWindowView::SetInteractable(bool isInteractable) {
    _closeButton->SetInteractable(isInteractable);
    _boostersContainerView->SetInteractable(isInteractable);
}

void RepeatWindowView::Unblock() {
    SetInteractable(true);
    _boostersContainerView->UpdateButtonsState();
}

void RepeatWindowView::OnClose() {
    PlaySound(SoundGroup::CommonBtn);
    ClickLeaveBtnEvent();
}

void RepeatWindowView::OnTryAgain() {
    PlaySound(SoundGroup::CommonBtn);
    ClickRepeatBtnEvent();
}

void RepeatWindowView::OnShop() {
    OnActionDone(WindowActionType::ShowUpgradeShop,
                 CustomObject(UpgradeShopWindowModel{_currentKitchen, WindowType::RepeatWindow}));
}

// ---- What is done

Tween RepeatWindowController::SetMascot(MascotState state) const {
    return Services().MascotFactory.GetMascotStateController().SetState(state);
}

void RepeatWindowController::OnInitialized(const CustomObject& payload) {
    Services().MascotFactory.GetMascotStateController().SetLevelDifficulty(
        Services().KitchenCoreModelsInformer.LevelParametersProvider().Difficulty());
    bool hasCostNothing = Services().LevelResultProvider.LevelResultModel().HealthWasEndlessOnStart ||
                          Services().UserHealthFacade.HealthIsEndless(); // bought meanwhile
    _defaultState = hasCostNothing ? MascotState::LoseWithEndlessHP : MascotState::LoseAndLostHP;
    Sequence(this).Append(SetMascot(_defaultState)).Then([this, payload] { TryStartFirstLossLesson(payload); });
}

void RepeatWindowController::TryStartFirstLossLesson(const CustomObject& customObject) {
    WindowType before = WindowType::Undefined;
    bool hasStopped = customObject.TryGetValue(before) && before == WindowType::Restriction;
    if (hasStopped && Services().UpgradeShopAvailableStateProvider.UpgradeShopAvailable() &&
        Services().UpgradeShopConfigurationModelProvider.HasRecommended(
            Services().KitchenCoreModelsInformer.CurrentKitchenType()))
        Services().TutorialFacade.OnTutorialEvent(TutorialStartEventType::FirstLoose, {});
}

void RepeatWindowController::SubscribeActions() {
    WindowControllerOf::SubscribeActions();
    MyView().ClickLeaveBtnEvent.Subscribe(this, &RepeatWindowController::LeaveLevel);
    MyView().ClickRepeatBtnEvent.Subscribe(this, &RepeatWindowController::Restart);
    MyView().BoostersContainerView().OnTryBuyBooster.Subscribe(this, &RepeatWindowController::BuyBooster);
}

void RepeatWindowController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType == WindowActionType::ShowUpgradeShop) return ShowUpgradeShop(args);
    WindowControllerOf::OnActionDone(args);
}

void RepeatWindowController::Unblock() {
    WindowControllerOf::Unblock();
    SetMascot(_defaultState);
}

void RepeatWindowController::Restart() {
    IKitchenBoosterController& boosters = Services().BoosterController;
    ILevelFeature::TellDecision(Services().Features, WindowType::RepeatWindow, true);
    SetMascot(MascotState::None);
    Services().KitchenSoundPlayer.StopLoopingSounds();
    if (!Services().UserHealthFacade.HealthIsOk()) return LoadHome();
    std::vector<KitchenBoosterType> chosen = boosters.GetSelectedBoosters();
    Services().UseBoosterAnalyticsEventObserver.OnEvent(AnalyticsEventType::UseBoosterOnRetryLevel, chosen);
    for (KitchenBoosterType booster : chosen) boosters.AddStartBooster(booster);
    boosters.ClearSelectedBoosters();
    CloseAndLoad(SceneType::Core);
}

void RepeatWindowController::LeaveLevel() {
    ILevelFeature::TellDecision(Services().Features, WindowType::RepeatWindow, false);
    SetMascot(MascotState::None);
    LoadHome();
}

void RepeatWindowController::LoadHome() { CloseAndLoad(Home()); }

void RepeatWindowController::CloseAndLoad(SceneType scene) {
    float delay = Anims()->HideDuration();
    WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::CloseWindow));
    LoadSceneAfter(delay, Services().LoadScreenPresenter, scene);
}

void RepeatWindowController::BuyBooster(KitchenBoosterType booster) {
    SetMascot(MascotState::None);
    if (Services().BoosterController.GetBoosterCount(booster) >= 1) return;
    BuyBoosterWindowModel wanted{WindowType::RepeatWindow, booster};
    WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::RestartOnBuyBooster, CustomObject(wanted)));
}

void RepeatWindowController::ShowUpgradeShop(const WindowActionArgs& args) {
    Sequence(this).Append(SetMascot(MascotState::None)).Then([this, args] { WindowControllerOf::OnActionDone(args); });
}
