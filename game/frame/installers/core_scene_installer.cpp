#include "engine/inject/container.h"
#include "game/frame/installers/installers.h"
#include "game/frame/log/logger.h"
#include "game/frame/null_forms/kitchen.h"
#include "game/frame/null_forms/level.h"
#include "game/frame/scenes/core_scene_startup.h"
#include "game/frame/scenes/data_module_startup.h"
#include "game/frame/time/main_update_manager_decorator.h"
#include "game/frame/time/pauseable.h"
#include "game/frame/time/timer_builders.h"
#include "game/frame/time/timer_view_proxies.h"
#include "game/frame/views/pools.h"
#include "game/kitchen/visitors/visitor_level_model.h"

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

void BindGamePlay(Container& container) {
    container.Bind<VisitorLevelModel>().ToItself();
    container.Bind<VisitorMoodModel>().ToItself();
    container.Bind<NullLevelController>().To<ILevelController, INullForm>();
    container.Bind<NullSourceIngredientGradeProvider>().To<ISourceIngredientGradeProvider, INullForm>();
    container.Bind<NullCookingGradeProvider>().To<ICookingGradeProvider, INullForm>();
    container.Bind<NullSpoiledIngredientGradeProvider>().To<ISpoiledIngredientGradeProvider, INullForm>();
    container.Bind<NullMoneyCountProvider>().To<IMoneyCountProvider, INullForm>();
    container.Bind<NullKitchenRestrictionStrategyEventObserver>()
        .To<IKitchenRestrictionStrategyEventObserver, INullForm>();
    container.Bind<NullTutorialWinConditionStrategy>().To<ITutorialWinConditionStrategy, INullForm>();
    container.Bind<NullKitchenEnvironmentBuilder>().To<IKitchenEnvironmentBuilder, INullForm>();
    container.Bind<NullKitchenSoundPlayer>().To<IKitchenSoundPlayer, INullForm>();
}

void BindUI(Container& container) {
    container.Bind<NullGarbageViewFactory>().To<IGarbageViewFactory, INullForm>();
    container.Bind<TimerViewProxy>().ToAll();
    container.Bind<TimerViewProxyProvider>().ToAll();
}

void BindUpgradeShop(Container& container) {
    container.Bind<NullUpgradeDishwareShopFacade>().To<IUpgradeDishwareShopFacade, INullForm>();
}

void BindVisitors(Container& container) {
    container.Bind<NullCustomPool<VisitorView>>().To<ICustomPool<VisitorView>, INullForm>();
    container.Bind<NullVisitorSlotEntityProvider>().To<IVisitorSlotEntityProvider, INullForm>();
    container.Bind<NullVisitorMovementParametersProvider>().To<IVisitorMovementParametersProvider, INullForm>();
    container.Bind<NullVisitorQueueController>().To<IVisitorQueueController, INullForm>();
    container.Bind<NullVisitorQueueControllerEventObserver>().To<IVisitorQueueControllerEventObserver, INullForm>();
}

void BindCombo(Container& container) {
    container.Bind<NullCustomPool<CheckmarkView>>().To<ICustomPool<CheckmarkView>, INullForm>();
}

void BindOrders(Container& container) {
    container.Bind<NullDishAvailableForOrderStateProvider>().To<IDishAvailableForOrderStateProvider, INullForm>();
    container.Bind<NullOrderQueueController>().To<IOrderQueueController, INullForm>();
}

void BindBooster(Container& container) {
    container.Bind<NullFreezeBoosterUpdateManagersComposite>().To<IFreezeBoosterUpdateManagersComposite, INullForm>();
    container.Bind<NullFreezeBoosterObserver>().To<IFreezeBoosterObserver, INullForm>();
    container.Bind<NullUseBoostersCommonStrategy>().To<IUseBoostersCommonStrategy, INullForm>();
}

void BindDishware(Container& container) {
    container.Bind<NullDishwareControllersProvider>().To<IDishwareControllersProvider, INullForm>();
    container.Bind<NullKitchenDishwareMediator>().To<IKitchenDishwareMediator, INullForm>();
}

void BindDish(Container& container) {
    container.Bind<NullDishViewPool<DishView>>().To<IDishViewPool<DishView>, INullForm>();
    container.Bind<NullDishIngredientsGradeProvider>().To<IDishIngredientsGradeProvider, INullForm>();
    container.Bind<NullDishPriceVisitorProvider>().To<IDishPriceVisitorProvider, INullForm>();
}

} // namespace

void CoreSceneInstaller::InstallBindings(Container& container, Scene&) {
    SharedSceneInstaller::InstallBindings(container);
    BindCommon(container);
    BindGamePlay(container);
    BindUI(container);
    BindUpgradeShop(container);
    BindVisitors(container);
    BindCombo(container);
    BindOrders(container);
    BindBooster(container);
    BindDishware(container);
    BindDish(container);
    UIManagerBindingInstaller::BindCoreGameDependencies(container);

    // Initialised last, when everybody else is ready.
    container.Bind<DataModuleStartup>().ToAll();
    container.Bind<CoreSceneStartup>().ToAll();
}
