// What lies over the kitchen during a level: the goal bar, what is left of the level, what loses it, the combo, and the
// buttons for the pause and for the two boosters that are used while visitors wait.
//
// Its buttons appear when the goals have been shown. When the last visitor has left, the level can neither be paused
// nor helped any more.
#pragma once
#include "game/level/boosters/views/freezing_gameplay_view.h"
#include "game/level/boosters/views/super_donut_view.h"
#include "game/names/kitchen_booster_type.h"
#include "game/names/level_types.h"
#include "game/running_level/gameplay_window.h"
#include "game/ui/windows/window_controller.h"

class Button;
class ButtonBoosterView;
class ComboView;
class IBoosterConfigs;
class IBoostersViewProxy;
class IButtonBoosterView;
class IComboController;
class IDataModule;
class IFreezeBoosterObserver;
class IIngameBoosterFacade;
class IKitchenBoosterController;
class IKitchenCoreModelsInformer;
class IKitchenLoseConditionStrategy;
class IKitchenRestrictionStrategy;
class IKitchenRestrictionStrategyProvider;
class IKitchenWinConditionStrategy;
class ILevelConditionProgressViewProxy;
class ILevelFeature;
class IOrderControllerStorage;
class IRestrictionBoosterModelProvider;
class ITimerViewProxyProvider;
class ITutorialFacade;
class IUseBoosterStrategyComposite;
class IUseBoostersCommonStrategy;
class IUserBoosterProvider;
class IVisitorQueueController;
class KitchenBoostersAnimationView;
class LevelProgressBarView;
class LoseConditionContainerView;
class ProofLevelGameplayView;
class RestrictionTimerView;
class RestrictionVisitorCountView;
enum class TutorialNameType : int;
enum class VisitorQueueEvent : int;

/// Where lessons point. Empty in a level without a limit.
struct KitchenGameplayTargets {
    Ref<SceneObject> ComboBarTransform, RestrictionViewTransform;
    Ref<::LoseConditionContainerView> LoseConditionContainerView;
    Ref<SceneObject> BoosterButtons;
    Ref<IButtonBoosterView> InGameBoosterButton, FreezingBoosterButton;
};

struct KitchenGameplayWindowInfrastructure {
    IDataModule& DataModule;
    IVisitorQueueController& VisitorQueueController;
    IKitchenWinConditionStrategy& KitchenWinConditionStrategy;
    IKitchenLoseConditionStrategy& LoseConditionStrategy;
    IKitchenRestrictionStrategyProvider& RestrictionStrategyProvider;
    IComboController& ComboController;
    ITimerViewProxyProvider& TimerViewProxyProvider;
    IKitchenBoosterController& BoosterController;
    IKitchenGameplayWindowControllerProxy& KitchenGameplayWindowControllerProxy;
    IUserBoosterProvider& UserBoosterProvider;
    IBoosterConfigs& BoosterConfigs;
    ISuperDonutViewProxy& SuperDonutViewProxy;
    IIngameBoosterFacade& InGameBoosterFacade;
    IRestrictionBoosterModelProvider& RestrictionBoosterModelProvider;
    IUseBoostersCommonStrategy& UseBoostersCommonStrategy;
    IUseBoosterStrategyComposite& UseBoosterStrategyComposite;
    IFreezeBoosterObserver& FreezeBoosterObserver;
    IBoostersViewProxy& BoostersViewProxy;
    IPauseAvailableProvider& PauseAvailableProvider;
    IOrderControllerStorage& OrderControllerStorage;
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    ITutorialFacade& TutorialFacade;
    ILevelConditionProgressViewProxy& LevelConditionProgressViewProxy;
    KitchenGameplayTargets& Targets;
    std::vector<ILevelFeature*> Features;
};

class KitchenGameplayView final : public WindowViewOf<KitchenGameplayWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Block(WindowType) override;
    void Unblock() override;
    void StartLevel();

    void OnStart() override;
    void OnDisabled() override { HideClosedSign(); }
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Pause", _pauseButton, Required);
        field("BoosterButtons", _boosterButtons, Required);
        field("SuperDonutButton", _ingameBoosterButton, Required);
        field("SuperDonut", _superDonutView, Required);
        field("FreezingButton", _freezingBoosterButton, Required);
        field("Freezing", _freezingGameplayView, Required);
        field("ProofLevel", _proofLevelGameplayView, Required);
        field("Boosters", _kitchenBoostersAnimationView, Required);
        field("ProgressBar", _levelProgressBarView, Required);
        field("LoseConditions", _loseConditionView, Required);
        field("Timer", _restrictionTimerView, Required);
        field("Visitors", _restrictionVisitorCountView, Required);
        field("Combo", _comboView, Required);
    }

protected:
    void UnsubscribeActions() override;

private:
    void ConnectButton(ButtonBoosterView& button);
    void BuildLoseConditions();
    void BuildProgressBar();
    void BuildCombo();
    void BuildRestriction();
    void FillTargets();

    void SetButtonsActive(bool isActive);
    void RefreshBoosters();
    void HideClosedSign();
    void ShowFeatures();

    void OnPauseButton();
    void OnSuperDonutButton();
    void OnFreezingButton();
    void OnQueueEvent(VisitorQueueEvent queueEvent);
    void OnRestrictionAlmostFulfilled();
    void OnRestore(RestrictionType) { HideClosedSign(); }
    void OnFreezeBooster(bool isFreezing);
    void OnBoosterUsed(KitchenBoosterType booster);
    void OnTutorialComplete(TutorialNameType) { ShowFeatures(); }

    Ref<Button> _pauseButton;
    Ref<SceneObject> _boosterButtons; // the plate with both of them
    Ref<ButtonBoosterView> _ingameBoosterButton, _freezingBoosterButton;
    Ref<SuperDonutView> _superDonutView;
    Ref<FreezingGameplayView> _freezingGameplayView;
    Ref<ProofLevelGameplayView> _proofLevelGameplayView;
    Ref<KitchenBoostersAnimationView> _kitchenBoostersAnimationView;
    Ref<LevelProgressBarView> _levelProgressBarView;
    Ref<LoseConditionContainerView> _loseConditionView;
    Ref<RestrictionTimerView> _restrictionTimerView;
    Ref<RestrictionVisitorCountView> _restrictionVisitorCountView;
    Ref<ComboView> _comboView;

    IKitchenRestrictionStrategy* _restriction = nullptr;
    Ref<SceneObject> _closedSign;
};

class KitchenGameplayWindowController final
    : public WindowControllerOf<KitchenGameplayWindowInfrastructure, KitchenGameplayView>,
      public IKitchenGameplayWindowController {
public:
    void SetPauseButtonActiveState(bool state) override;
    void SetPauseState() override;
    void StartLevel() override { MyView().StartLevel(); }

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void UseSuperDonut();
    void UseFreezing();
    void BuyBooster(KitchenBoosterType booster);
};
