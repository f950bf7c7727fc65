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
class ILoadScreenPresenter;
class IRestaurantResourcesProvider;
class IUIManager;
class VisitorView;
template <class T>
class ICustomPool;
template <class T>
class IDishViewPool;

class CoreSceneStartup final : public BaseSceneStartup, public ISceneReadyListener {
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
        ILoadScreenPresenter& LoadScreenPresenter;
    };
    CoreSceneStartup(const Loading& loading, Kitchen kitchen)
        : BaseSceneStartup(SceneType::Core, loading), _kitchen(kitchen) {}
    using BaseSceneStartup::NotifySignal;
    void NotifySignal(const SceneReadySignal& signal) override;
    bool IsSingleSignalTracked() const override { return true; }

protected:
    void BuildScene() override;

private:
    void BuildKitchen();

    Kitchen _kitchen;
    bool _isBuilt = false;
};
