#include "game/ui/level_screens/kitchen_gameplay_window.h"

#include "engine/base/boundary.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/time/timer_view_proxies.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/freeze_booster.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/boosters/views/booster_button.h"
#include "game/level/boosters/views/kitchen_boosters_view.h"
#include "game/level/boosters/views/restriction_booster_views.h"
#include "game/level/data_module.h"
#include "game/level/earnings/combo_view.h"
#include "game/level/level_feature.h"
#include "game/level/level_parameters.h"
#include "game/level/lose_conditions.h"
#include "game/level/proof_level_views.h"
#include "game/level/restrictions.h"
#include "game/level/win_conditions.h"
#include "game/running_level/ingame_boosters.h"
#include "game/running_level/use_boosters.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/level_screens/level_progress_bar.h"
#include "game/ui/level_screens/lose_condition_views.h"
#include "game/ui/level_screens/restriction_views.h"
#include "game/ui/shops/shop_window_models.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(KitchenGameplayView)
WINDOW_CONTROLLER(KitchenGameplay, KitchenGameplayWindowController)

// ---- What is seen

void KitchenGameplayView::OnInitialized(const CustomObject&) {
    Actions[WindowActionType::SetPauseButtonState] = [this](const CustomObject& data) {
        if (bool state; data.TryGetValue(state)) SetButtonsActive(state);
    };
    _restriction = Services().RestrictionStrategyProvider.Get();

    _pauseButton->Clicked.Subscribe(this, &KitchenGameplayView::OnPauseButton);
    ConnectButton(*_ingameBoosterButton);
    ConnectButton(*_freezingBoosterButton);
    _ingameBoosterButton->GetButton().Clicked.Subscribe(this, &KitchenGameplayView::OnSuperDonutButton);
    _freezingBoosterButton->GetButton().Clicked.Subscribe(this, &KitchenGameplayView::OnFreezingButton);
    Services().VisitorQueueController.QueueEvent().Subscribe(this, &KitchenGameplayView::OnQueueEvent);
    if (_restriction) {
        _restriction->OnRestrictionAlmostFulfilled().Subscribe(this,
                                                               &KitchenGameplayView::OnRestrictionAlmostFulfilled);
        _restriction->OnRestore().Subscribe(this, &KitchenGameplayView::OnRestore);
    }
    Services().FreezeBoosterObserver.OnFreezeBooster().Subscribe(this, &KitchenGameplayView::OnFreezeBooster);

    Services().SuperDonutViewProxy.SetView(*_superDonutView);
    Services().TimerViewProxyProvider.SetView(*_freezingGameplayView, TimerKind::Freezing);
    Services().BoostersViewProxy.SetKitchenBoostersView(*_kitchenBoostersAnimationView);
    if (const KitchenLevelModel* level = Services().KitchenCoreModelsInformer.CurrentLevelModel())
        _proofLevelGameplayView->Init(*level, ViewProviders());
}

void KitchenGameplayView::ConnectButton(ButtonBoosterView& button) {
    if (const BoosterConfig* config = Services().BoosterConfigs.GetConfig(button.BoosterType()))
        button.Initialize(ViewProviders(), *config);
    Services().BoostersViewProxy.Add(button);
}

// What stands on it is made in its first frame, when the level is there.
void KitchenGameplayView::OnStart() {
    if (!HasServices()) return;
    SetButtonsActive(false);
    BuildLoseConditions();
    BuildProgressBar();
    BuildCombo();
    BuildRestriction();
    RefreshBoosters();
    _freezingGameplayView->DeactivateFreezing();
}

void KitchenGameplayView::BuildLoseConditions() {
    _loseConditionView->InitFromCore(Services().KitchenCoreModelsInformer.LevelParametersProvider().LoseConditions(),
                                     nullptr, true);
    Services().UseBoostersCommonStrategy.OnBoosterUsed().Subscribe(this, &KitchenGameplayView::OnBoosterUsed);
    Services().BoosterController.InitIUseBoosterStrategyComposite(Services().UseBoosterStrategyComposite);
}

void KitchenGameplayView::BuildProgressBar() {
    GoalType goal = Services().KitchenCoreModelsInformer.LevelParametersProvider().Goal();
    _levelProgressBarView->Init(goal);
    Services().KitchenWinConditionStrategy.InitView(*_levelProgressBarView);
    Services().LevelConditionProgressViewProxy.SetController(*_levelProgressBarView, goal);
}

void KitchenGameplayView::BuildCombo() {
    Services().ComboController.InitView(*_comboView);
    Services().TimerViewProxyProvider.SetView(*_comboView, TimerKind::Combo);
}

void KitchenGameplayView::BuildRestriction() {
    _restrictionTimerView->Object().SetActive(false);
    _restrictionVisitorCountView->Object().SetActive(false);
    auto [limit, type] = Services().KitchenCoreModelsInformer.LevelParametersProvider().Restriction();
    if (limit < 1) return;
    SceneObject* view = nullptr;
    if (type == RestrictionType::Time) {
        view = &_restrictionTimerView->Object();
        view->SetActive(true);
        Services().TimerViewProxyProvider.SetView(*_restrictionTimerView, TimerKind::Restriction);
        _restrictionTimerView->SetTimeLeft(static_cast<float>(limit) +
                                           Services().DataModule.GetKitchenLevelBoosterParametersModel().ExtraTime);
        _restrictionTimerView->Init(Services().RestrictionBoosterModelProvider, Services().UseBoostersCommonStrategy,
                                    Services().FreezeBoosterObserver);
    } else {
        view = &_restrictionVisitorCountView->Object();
        view->SetActive(true);
        _restrictionVisitorCountView->Init(Services().RestrictionBoosterModelProvider,
                                           Services().UseBoostersCommonStrategy, Services().FreezeBoosterObserver,
                                           Services().OrderControllerStorage);
    }
    Services().LevelConditionProgressViewProxy.SetRestrictionTypeViewTransform(view);
    FillTargets();
}

void KitchenGameplayView::FillTargets() {
    Services().Targets = {.ComboBarTransform = &_comboView->BonusX2Icon(),
                          .RestrictionViewTransform =
                              Services().LevelConditionProgressViewProxy.RestrictionTypeViewTransform(),
                          .LoseConditionContainerView = _loseConditionView,
                          .BoosterButtons = _boosterButtons,
                          .InGameBoosterButton = _ingameBoosterButton,
                          .FreezingBoosterButton = _freezingBoosterButton};
}

void KitchenGameplayView::UnsubscribeActions() { HideClosedSign(); }

// ---- Its buttons

void KitchenGameplayView::SetButtonsActive(bool isActive) {
    _pauseButton->Object().SetActive(isActive);
    _boosterButtons->SetActive(isActive);
}

void KitchenGameplayView::RefreshBoosters() {
    IUserBoosterProvider& stock = Services().UserBoosterProvider;
    for (const auto& button : {_ingameBoosterButton, _freezingBoosterButton}) {
        KitchenBoosterType type = button->BoosterType();
        button->UpdateState(stock.IsBoosterAvailable(type), false, stock.GetBoosterAmount(type), true);
    }
}

/// The counters of windows take the place of its buttons. Lessons point at them.
void KitchenGameplayView::Block(WindowType by) {
    _pauseButton->Object().SetActive(false);
    if (by != WindowType::TutorialWindow) _boosterButtons->SetActive(false);
}

void KitchenGameplayView::Unblock() {
    SetButtonsActive(true);
    RefreshBoosters();
}

void KitchenGameplayView::OnPauseButton() {
    if (!Services().SuperDonutViewProxy.IsFly()) OnActionDone(WindowActionType::Pause);
}

void KitchenGameplayView::OnSuperDonutButton() {
    if (!Services().UserBoosterProvider.IsBoosterAvailable(KitchenBoosterType::SuperDoughnut)) return;
    OnActionDone(WindowActionType::UseSuperDonut, CustomObject(Ref<SceneObject>(&_ingameBoosterButton->Object())));
    RefreshBoosters();
}

void KitchenGameplayView::OnFreezingButton() {
    if (!Services().UserBoosterProvider.IsBoosterAvailable(KitchenBoosterType::Freezing)) return;
    OnActionDone(WindowActionType::UseFreezing);
    RefreshBoosters();
}

void KitchenGameplayView::OnFreezeBooster(bool isFreezing) {
    if (isFreezing)
        _freezingGameplayView->ActivateFreezing();
    else
        _freezingGameplayView->DeactivateFreezing();
}

void KitchenGameplayView::OnBoosterUsed(KitchenBoosterType booster) {
    if (booster == KitchenBoosterType::SecondChance)
        _loseConditionView->AnimateRestoreBooster(
            Services().RestrictionBoosterModelProvider.GetRestrictionUsedBoosterModel(),
            Services().LoseConditionStrategy.CurrentLoseCondition());
}

// ---- The end comes near

void KitchenGameplayView::OnQueueEvent(VisitorQueueEvent queueEvent) {
    if (queueEvent != VisitorQueueEvent::LastVisitorLeave) return;
    SetButtonsActive(false);
    Services().PauseAvailableProvider.SetPauseAvailable(false);
}

void KitchenGameplayView::OnRestrictionAlmostFulfilled() {
    if (_restriction->Type() == RestrictionType::Time) PlaySound(SoundGroup::LvlTimer);
    PlaySound(SoundGroup::CloseLabel);
    _closedSign = PrefabFactory().CreateSceneObject(PrefabType::LevelClosedSign, &Object());
    ShakeRotation(_closedSign, 45, 1);
}

void KitchenGameplayView::HideClosedSign() {
    if (_closedSign) _closedSign->SetActive(false);
}

// ---- It begins

void KitchenGameplayView::StartLevel() {
    const KitchenLevelModel* level = Services().KitchenCoreModelsInformer.CurrentLevelModel();
    if (level && level->LevelType == LevelType::Proof) _proofLevelGameplayView->Show();
    ShowFeatures();
}

/// After all lessons.
void KitchenGameplayView::ShowFeatures() {
    if (Services().Features.empty()) return;
    ITutorialFacade& tutorials = Services().TutorialFacade;
    tutorials.OnTutorialComplete().Unsubscribe(this, &KitchenGameplayView::OnTutorialComplete);
    if (tutorials.IsTutorialActive())
        return tutorials.OnTutorialComplete().Subscribe(this, &KitchenGameplayView::OnTutorialComplete);
    for (ILevelFeature* feature : Services().Features)
        Guarded("the beginning of a level", *feature, [&] { feature->OnBegin(Object()); });
}

// ---- What is done

void KitchenGameplayWindowController::OnInitialized(const CustomObject&) {
    Services().KitchenGameplayWindowControllerProxy.SetController(*this);
    SetPauseButtonActiveState(true);
}

void KitchenGameplayWindowController::SetPauseButtonActiveState(bool state) {
    SendActionView(WindowActionType::SetPauseButtonState, CustomObject(state));
}

void KitchenGameplayWindowController::SetPauseState() {
    WindowControllerOf::OnActionDone(CreateArgs(WindowActionType::Pause));
}

void KitchenGameplayWindowController::OnActionDone(const WindowActionArgs& args) {
    switch (args.ActionType) {
    case WindowActionType::UseSuperDonut: return UseSuperDonut();
    case WindowActionType::UseFreezing: return UseFreezing();
    default: return WindowControllerOf::OnActionDone(args);
    }
}

void KitchenGameplayWindowController::UseSuperDonut() {
    if (!Services().PauseAvailableProvider.PauseAvailable()) return;
    if (Services().UserBoosterProvider.GetBoosterAmount(KitchenBoosterType::SuperDoughnut) > 0)
        Services().InGameBoosterFacade.UseSuperDonut();
    else if (!Services().SuperDonutViewProxy.IsFly()) // else it was a quick second tap on the last one
        BuyBooster(KitchenBoosterType::SuperDoughnut);
}

void KitchenGameplayWindowController::UseFreezing() {
    if (!Services().PauseAvailableProvider.PauseAvailable() || Services().FreezeBoosterObserver.IsFreezeBoosterUsed())
        return;
    if (Services().UserBoosterProvider.GetBoosterAmount(KitchenBoosterType::Freezing) > 0)
        Services().InGameBoosterFacade.UseFreezing();
    else
        BuyBooster(KitchenBoosterType::Freezing);
}

void KitchenGameplayWindowController::BuyBooster(KitchenBoosterType booster) {
    WindowControllerOf::OnActionDone(
        CreateArgs(WindowActionType::BuyBooster, CustomObject(BuyBoosterWindowModel{WindowType::Pause, booster})));
}
