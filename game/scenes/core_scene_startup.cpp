#include "game/scenes/core_scene_startup.h"

#include "engine/base/boundary.h"
#include "game/content/config/what_is_played.h"
#include "game/content/loading/restaurant_resources.h"
#include "game/frame/scenes/load_scene.h"
#include "game/kitchen/dishes/dishware_mediator.h"
#include "game/kitchen/dishes/views/dish_view_pool.h"
#include "game/kitchen/dishes/views/garbage_view.h"
#include "game/kitchen/visitors/custom_pool.h"
#include "game/level/kitchen_environment.h"
#include "game/scenes/preload_scene_controller.h"
#include "game/ui/windows/ui_manager.h"

void CoreSceneStartup::BuildScene() {
    Guarded("a kitchen", [this] { BuildKitchen(); });
}

/// A restaurant that makes no sense came from outside. It must not keep the player.
void CoreSceneStartup::NotifySignal(const SceneReadySignal&) {
    if (!_isBuilt) _kitchen.LoadScreenPresenter.LoadScene(SceneType::Meta, KitchenNameType::None);
}

void CoreSceneStartup::BuildKitchen() {
    Start();
    _kitchen.RestaurantResourcesProvider.Initialize();
    _kitchen.DishViewPool.InitPool();
    _kitchen.VisitorViewPool.InitPool();
    _kitchen.CheckmarkViewPool.InitPool();
    _kitchen.GarbageViewFactory.GetOrCreate();
    _kitchen.DishwareControllersProvider.CreateControllers();
    _kitchen.KitchenDishwareMediator.SubscribeOnControllersEvent();
    _kitchen.KitchenEnvironmentBuilder.CreateEnvironment(_kitchen.KitchenCoreModelsInformer.CurrentKitchenType());
    _kitchen.UIManager.CreateTopPanel(WindowType::CoreTopPanel);
    _kitchen.UIManager.ExecuteDefaultScenario(WindowScenarioType::KitchenGameplay);
    _isBuilt = true;
    PreloadSceneController().InitLevelController(_kitchen.LevelController);
}
