// In the place of the windows of a level. The goals are not shown. What lies over the kitchen is a part of the scene,
// and hardly more than the views that the rules of a level need. At the end a small window says that the level is over.
#pragma once
#include "engine/inject/hooks.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "game/frame/null_forms/null_form.h"
#include "game/frame/time/timer_view_proxies.h"
#include "game/kitchen/combo/combo_view.h"
#include "game/level/boosters/views/freezing_gameplay_view.h"
#include "game/level/boosters/views/kitchen_boosters_view.h"
#include "game/level/boosters/views/super_donut_view.h"
#include "game/level/restriction_views.h"
#include "game/ui/level_screens/gameplay_window.h"
#include "game/ui/widgets/booster_button.h"
#include "game/ui/windows/window_controller.h"

class IBoosterConfigs;
class IDataModule;
class IIngameBoosterFacade;
class IKitchenBoosterController;
class ILeaveLevelController;
class ILevelResultProvider;
class IMainUpdateManager;
class IPauseAvailableProvider;
class IUIManager;
class IUseBoosterStrategyComposite;
class IUserBoosterProvider;
class IUserCurrencyProvider;
class IUserHealthFacade;
class IVisitorQueueController;
struct UserHealthConfigModel;

/// On an object of the scene.
class NullLevelScreen final : public Component, public INullForm {
public:
    Ref<ComboView> Combo;
    Ref<RestrictionTimerView> Timer;
    Ref<RestrictionVisitorCountView> Visitors;
    Ref<KitchenBoostersAnimationView> Boosters;
    Ref<SuperDonutView> SuperDonut;
    Ref<FreezingGameplayView> Freezing;
    Ref<ButtonBoosterView> SuperDonutButton, FreezingButton;

    void Describe(auto& field) {
        field("Combo", Combo, Required);
        field("Timer", Timer, Required);
        field("Visitors", Visitors, Required);
        field("Boosters", Boosters, Required);
        field("SuperDonut", SuperDonut, Required);
        field("Freezing", Freezing, Required);
        field("SuperDonutButton", SuperDonutButton, Required);
        field("FreezingButton", FreezingButton, Required);
    }
};

class NullLevelWindowController final : public WindowController, public INullForm {};

class NullLevelWindows final : public IKitchenGameplayWindowController,
                               public IKitchenGoalsWindowListener,
                               public IInitializable,
                               public INullForm,
                               public Living {
public:
    struct Services {
        IUIManager& UIManager;
        IVisitorQueueController& VisitorQueue;
        ILeaveLevelController& LeaveLevel;
        ILevelResultProvider& LevelResult;
        IUserHealthFacade& UserHealth;
        const UserHealthConfigModel& HealthConfig;
        IComboController& Combo;
        ITimerViewProxyProvider& TimerViews;
        IRestrictionBoosterModelProvider& BoosterModel;
        IUseBoostersCommonStrategy& UseBoosters;
        IFreezeBoosterObserver& FreezeBooster;
        IOrderControllerStorage& Orders;
        IDataModule& DataModule;
        IKitchenBoosterController& Boosters;
        IUseBoosterStrategyComposite& Strategies;
        IBoostersViewProxy& BoostersViews;
        ISuperDonutViewProxy& SuperDonut;
        IIngameBoosterFacade& IngameBoosters;
        IUserBoosterProvider& Stock;
        IBoosterConfigs& BoosterConfigs;
        ICommonViewProviders& ViewProviders;
        IPauseAvailableProvider& PauseAvailable;
        IUserCurrencyProvider& Currencies;
    };
    explicit NullLevelWindows(Services services) : _services(services) {}
    void Initialize() override;
    void StartLevel() override {}
    Event<>& AnimationComplete() override { return _animationComplete; }

private:
    void OnWindowStateChanged(const WindowStateChangedArgs& args);
    void OnGoals();
    void OnWon();
    void OnLost();
    void ConnectScreen(NullLevelScreen& screen);
    void ConnectRestriction(NullLevelScreen& screen);
    void ConnectButton(ButtonBoosterView& button);
    void ShowStock();
    void OnFreezeBooster(bool isFreezing);
    void OnButton(KitchenBoosterType type);

    Services _services;
    Event<> _animationComplete;
    Ref<NullLevelScreen> _screen;
};
