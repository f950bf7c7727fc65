#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/frame/log/logger.h"
#include "game/frame/time/pauseable.h"
#include "game/frame/time/timer_builders.h"
#include "game/frame/time/timer_view_proxies.h"
#include "game/frame/views/pools.h"
#include "game/kitchen/dishes/dish_price.h"
#include "game/kitchen/dishes/dish_variants.h"
#include "game/kitchen/dishes/dish_view_grades.h"
#include "game/kitchen/dishes/dish_weights.h"
#include "game/kitchen/dishes/dishware_event_observer.h"
#include "game/kitchen/dishes/dishware_mediator.h"
#include "game/kitchen/dishes/dishware_states.h"
#include "game/kitchen/dishes/helper_controller.h"
#include "game/kitchen/dishes/views/dish_view_animation.h"
#include "game/kitchen/dishes/views/dish_view_builder.h"
#include "game/kitchen/dishes/views/dishware_input.h"
#include "game/kitchen/dishes/views/dishware_view_adapter.h"
#include "game/kitchen/dishes/views/dishware_view_provider.h"
#include "game/kitchen/dishes/views/garbage_view.h"
#include "game/kitchen/visitors/available_dishes.h"
#include "game/kitchen/visitors/order_generation.h"
#include "game/kitchen/visitors/order_queue.h"
#include "game/kitchen/visitors/views/checkmark_view.h"
#include "game/kitchen/visitors/views/order_view.h"
#include "game/kitchen/visitors/views/tips_view.h"
#include "game/kitchen/visitors/views/visitor_view_provider.h"
#include "game/kitchen/visitors/views/visitors_attention.h"
#include "game/kitchen/visitors/visitor_creator.h"
#include "game/kitchen/visitors/visitor_event_observer.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/kitchen/visitors/visitor_restriction.h"
#include "game/kitchen/visitors/visitor_slots.h"
#include "game/kitchen/visitors/visitor_statistic.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/booster_parameters.h"
#include "game/level/boosters/freeze_booster.h"
#include "game/level/boosters/views/super_donut_view.h"
#include "game/level/earnings/combo_controller.h"
#include "game/level/earnings/tips.h"
#include "game/level/kitchen_environment.h"
#include "game/level/leave_level.h"
#include "game/level/level_scene.h"
#include "game/level/win_conditions.h"
#include "game/running_level/gameplay_window.h"
#include "game/running_level/ingame_boosters.h"
#include "game/running_level/level_end.h"
#include "game/running_level/level_result_logger.h"
#include "game/running_level/level_start_steps.h"
#include "game/running_level/level_win.h"
#include "game/running_level/main_update_manager_decorator.h"
#include "game/running_level/use_boosters.h"
#include "game/scenes/core_scene_startup.h"
#include "game/scenes/data_module_startup.h"
#include "game/tutorials/tutorials_progress.h"
#include "game/ui/level_screens/goal_progress_views.h"
#include "game/ui/level_screens/level_progress_bar.h"

namespace {

void BindCommon(Container& container) {
    container.Bind<FileLogger>().ToAll();
    container.Bind<ParentTransformForPoolFabric>().ToAll();
    container.Bind<NonPauseUpdateManager>().ToAll();
    container.Bind<CustomTimerBuilder>().ToAll();
    container.Bind<PauseableClientsController>().ToAll();
    container.Bind<NonPauseTimerBuilder>().ToAll();
    container.Bind<MainUpdateManager>().ToAll();
    container.Decorate<IMainUpdateManager, MainUpdateManagerDecorator>();
}

/// What is bound last comes first when a level starts.
void BindLevelStart(Container& container) {
    container.Bind<LevelController>().ToAll();
    container.Decorate<ILevelController, LevelControllerPauseAvailableDecorator>();
    container.Decorate<ILevelController, LevelControllerAttemptsDecorator>();
    container.Decorate<ILevelController, LevelControllerBoosterDecorator>();
    container.Decorate<ILevelController, LevelControllerTutorialDecorator>();
    container.Decorate<ILevelController, LevelControllerFeaturesDecorator>();
    container.Decorate<ILevelController, LevelControllerUpgradeDecorator>();
    container.Decorate<ILevelController, LevelControllerBoosterAnimationDecorator>();
    container.Decorate<ILevelController, LevelControllerShowGoalsDecorator>();
    container.Decorate<ILevelController, LevelControllerAnalyticsDecorator>();
}

void BindGamePlay(Container& container) {
    container.Bind<VisitorLevelModel>().ToItself();
    container.Bind<VisitorMoodModel>().ToItself();
    BindLevelStart(container);
    container.Bind<SourceIngredientGradeProvider>().ToAll();
    container.Bind<CookingGradeProvider>().ToAll();
    container.Bind<SpoiledIngredientGradeProvider>().ToAll();
    container.Bind<DishPriceVisitor>().ToAll();
    container.Bind<FixedDishPriceProvider>().ToAll();
    container.Bind<LikePriceProvider>().ToAll();
    container.Bind<MoneyControllerProvider>().ToAll();
    container.Bind<MoneyCountProvider>().ToAll();
    container.Bind<TipsController>().To<ITipsController>();
    container.Bind<TipsViewFactory>().ToAll();
    container.Bind<LevelTimeUpdateManager>().ToAll();
    container.Bind<LevelDurationTimer>().To<ILevelDurationTimer>();
    container.Bind<TimeKitchenRestrictionStrategy>().To<IKitchenRestrictionStrategy>();
    container.Bind<VisitorKitchenRestrictionStrategy>().To<IKitchenRestrictionStrategy>();
    container.Bind<KitchenRestrictionStrategyProvider>().ToAll();
    container.Bind<RestrictionItemVewProvider>().ToAll();
    container.Bind<KitchenRestrictionStrategyEventObserver>().ToAll();
    container.Bind<TutorialWinConditionStrategy>().ToAll();
    container.Bind<KitchenWinConditionStrategyEventObserver>().ToAll().ToItself();
    container.Bind<KitchenIngredientsQuantitativeRulesProvider>().ToItself();
    container.Bind<RecipeChainProviderComposite>().ToAll();
    container.Bind<GraphRecipeChainsProvider>().ToItself();
    container.Bind<KitchenEnvironmentBuilder>().ToAll();
    container.Bind<KitchenLoseConditionStrategy>().ToAll();
    container.Bind<KitchenLoseConditionStrategyEventObserver>().ToAll().ToItself();
    container.Bind<LevelResultLogger>().ToAll();
    container.Bind<LeaveLevelController>().ToAll();
    container.Bind<CheckUserLoseAttempt>().ToAll();
    container.Bind<CoreGamePrepareCommand>().ToAll();
    container.Bind<CoreSceneReadyListener>().ToAll();
    container.Bind<KitchenSoundPlayer>().ToAll();
}

void BindUI(Container& container) {
    container.Bind<GarbageViewFactory>().ToAll();
    container.Bind<TimerViewProxyProvider>().ToAll();
    container.Bind<HelperViewsProvider>().ToItself();
    container.Bind<HelperController>().ToItself();
    container.Bind<KitchenGameplayWindowControllerProxy>().ToAll();
    container.Bind<KitchenGoalsWindowListener>().ToAll();
    container.Bind<LevelProgressBarViewProxy>().ToAll();
    container.Bind<ProgressViewPrefabTypeProvider>().ToItself();
}

void BindVisitors(Container& container) {
    container.Bind<VisitorViewsPool>().ToAll();
    container.Bind<VisitorsAttention>().ToItself();
    container.Bind<VisitorViewProvider>().ToAll();
    container.Bind<VisitorEntityStorage>().ToAll();
    container.Bind<VisitorMoodAssistant>().ToAll();
    container.Bind<VisitorSlotEntityBuilder>().ToAll();
    container.Bind<VisitorSlotEntityProvider>().ToAll();
    container.Bind<VisitorSpawnPositions>().ToAll();
    container.Bind<VisitorMovementParametersProvider>().ToAll();
    container.Bind<VisitorEntityCreator>().ToItself();
    container.Bind<VisitorQueueController>().ToAll();
    container.Bind<VisitorQueueControllerEventObserver>().ToAll();
    container.Bind<VisitorEventObserver>().ToItself();
    container.Bind<VisitorStatisticProvider>().ToAll();
}

void BindCombo(Container& container) {
    container.Bind<CheckMarkPool>().ToAll();
    container.Bind<ComboUpdateManager>().ToAll();
    container.Bind<ComboController>().To<IComboController, IComboCountProvider>();
}

void BindOrders(Container& container) {
    container.Bind<AvailableForOrderDishesProvider>().ToAll();
    container.Bind<DishAvailableForOrderStateProvider>().ToAll();
    container.Bind<OrderGenerationStrategy>().ToAll();
    container.Bind<OrderControllerStorage>().ToAll();
    container.Bind<OrderQueueController>().ToAll();
    container.Decorate<IOrderQueueController, LoggedOrderQueueController>();
    container.Bind<OrderViewFactory>().ToItself();
}

void BindBooster(Container& container) {
    container.Bind<FreezeBoosterUpdateManagersComposite>().ToAll();
    container.Bind<BoosterParametersProvider>().ToAll();
    container.Bind<KitchenBoosterController>().To<IKitchenBoosterController>();
    container.Bind<BoosterStateProvider>().To<IBoosterStateProvider>();
    container.Bind<FreezeBoosterObserver>().ToAll();
    container.Bind<UseBoosterFreezingStrategy>().ToItself();
    container.Bind<UseBoostersCommonStrategy>().ToAll();
    container.Bind<UseBoosterStrategyComposite>().ToAll();
    container.Bind<SuperDonutViewProxy>().ToAll();
    container.Bind<IngameBoosterFacade>().ToAll();
    container.Decorate<IIngameBoosterFacade, IngameBoosterFacadeDecorator>();
}

void BindDishware(Container& container) {
    container.Bind<DishwareControllersProvider>().ToAll();
    container.Bind<DishwareStateProviderFactory>().ToItself();
    container.Bind<DishwareControllerEventObserver>().ToAll().ToItself();
    container.Bind<DishwareStatisticProvider>().ToAll();
    container.Bind<DishwareViewProvider>().ToAll();
    container.Bind<DishwareCompositeViewFactory>().ToItself();
    container.Bind<DishwareViewAdapterFactory>().ToAll();
    container.Bind<DishwareTimerBuilder>().ToItself();
    container.Bind<DishwareControllerStateBuilder>().ToItself();
    container.Bind<CommonDishwareData>().ToItself();
    container.Bind<KitchenDishwareMediator>().ToAll();
}

void BindDish(Container& container) {
    container.Bind<DishControllerFactory>().ToAll();
    container.Bind<DishModelBuilder>().ToItself();
    container.Bind<DishViewBuilder>().ToAll();
    container.Bind<DishViewPool>().ToAll();
    container.Bind<DishModelFactory>().ToItself();
    container.Bind<DishIngredientGradeProviderComposite>().ToItself();
    container.Bind<DishViewAnimationHolderFactory>().ToAll();
    container.Bind<DishViewFactory>().ToItself();
    container.Bind<DishViewUIBuilder>().ToAll();
    container.Bind<DishIngredientsGradeProvider>().ToAll();
    container.Bind<DishVariantsProvider>().ToAll();
    container.Bind<DishWeightVisitor>().ToAll();
    container.Bind<DishPriceVisitorProvider>().ToAll();
    container.Bind<DishGradeVisitor>().ToItself();
}

} // namespace

void CoreSceneInstaller::InstallBindings(Container& container, Scene&) {
    SharedSceneInstaller::InstallBindings(container);
    BindCommon(container);
    BindGamePlay(container);
    BindUI(container);
    BindVisitors(container);
    BindCombo(container);
    BindOrders(container);
    BindBooster(container);
    BindDishware(container);
    BindDish(container);
    UpgradeShopInstaller::InstallBindings(container);
    CoreAnalyticsEventObserversInstaller::InstallBindings(container);
    UIManagerBindingInstaller::BindCoreGameDependencies(container);

    container.Bind<LessonsOfLevel>().ToItself().Eager();

    // Initialised last, when everybody else is ready.
    container.Bind<DataModuleStartup>().ToAll();
    container.Bind<CoreSceneStartup>().ToAll();
}
