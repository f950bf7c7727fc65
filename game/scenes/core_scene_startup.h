// Builds a kitchen and lets the level begin.
#pragma once
#include "game/scenes/scene_startup.h"

class CheckmarkView;
class DishView;
class IDishwareControllersProvider;
class IGarbageViewFactory;
class IKitchenCoreModelsInformer;
class IKitchenDishwareMediator;
class IKitchenEnvironmentBuilder;
class ILevelController;
class IRestaurantResourcesProvider;
class IUIManager;
class VisitorView;
template <class T>
class ICustomPool;
template <class T>
class IDishViewPool;

class CoreSceneStartup final : public BaseSceneStartup {
public:
    struct Kitchen {
        IGarbageViewFactory& GarbageViewFactory;
        ILevelController& LevelController;
        IUIManager& UIManager;
        IRestaurantResourcesProvider& RestaurantResourcesProvider;
        IDishViewPool<DishView>& DishViewPool;
        ICustomPool<VisitorView>& VisitorViewPool;
        ICustomPool<CheckmarkView>& CheckmarkViewPool;
        IDishwareControllersProvider& DishwareControllersProvider;
        IKitchenEnvironmentBuilder& KitchenEnvironmentBuilder;
        IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
        IKitchenDishwareMediator& KitchenDishwareMediator;
    };
    CoreSceneStartup(IPreloadSceneController& preloadSceneController, IWindowPrefabProvider& windowPrefabProvider,
                     IPrefabTypeResourcesProvider& prefabTypeResourcesProvider, Kitchen kitchen)
        : BaseSceneStartup(SceneType::Core, preloadSceneController, windowPrefabProvider, prefabTypeResourcesProvider),
          _kitchen(kitchen) {}

protected:
    void BuildScene() override;

private:
    Kitchen _kitchen;
};
