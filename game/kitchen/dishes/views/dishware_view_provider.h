// Makes the views of appliances, and knows which slot has which view.
#pragma once
#include "engine/base/life.h"
#include "game/names/kitchen_dishware.h"

#include <map>

class BaseDishwareCompositeView;
class CommonDishwareData;
class IDishwareCompositeView;
class IDishwareController;
class IDishwareView;
class IParentTransformForPoolFabric;
class IPauseableClientsController;
class IRestaurantResourcesProvider;
class ITweenAnimationsWrapper;
class SceneObject;
struct KitchenDishwareModel;

class DishwareCompositeViewFactory final {
public:
    DishwareCompositeViewFactory(IRestaurantResourcesProvider& restaurantResourcesProvider,
                                 IPauseableClientsController& pauseableClientsController,
                                 ITweenAnimationsWrapper& tweenAnimationsWrapper,
                                 CommonDishwareData& commonDishwareData)
        : _restaurantResourcesProvider(restaurantResourcesProvider),
          _pauseableClientsController(pauseableClientsController),
          _tweenAnimationsWrapper(tweenAnimationsWrapper),
          _commonDishwareData(commonDishwareData) {}
    /// Appliances that share a template share the view. Null, and a line in the log, without a template.
    BaseDishwareCompositeView* Create(const KitchenDishwareModel& dishwareModel);

private:
    BaseDishwareCompositeView* Build(const SceneObject& prefab);

    IRestaurantResourcesProvider& _restaurantResourcesProvider;
    IPauseableClientsController& _pauseableClientsController;
    ITweenAnimationsWrapper& _tweenAnimationsWrapper;
    CommonDishwareData& _commonDishwareData;
    std::map<const SceneObject*, Ref<BaseDishwareCompositeView>> _views; // by their templates
};

class IDishwareViewProvider {
public:
    virtual ~IDishwareViewProvider() = default;
    virtual IDishwareCompositeView* CreateCompositeView(const KitchenDishwareModel& dishwareModel) = 0;
    virtual void AddController(const IDishwareController& controller, IDishwareView& view) = 0;
    /// Null for a slot that nobody sees.
    virtual IDishwareView* GetDishwareView(const IDishwareController& dishwareController) const = 0;
};

class DishwareViewProvider final : public IDishwareViewProvider {
public:
    DishwareViewProvider(DishwareCompositeViewFactory& factory, IParentTransformForPoolFabric& parentFabric)
        : _factory(factory), _parentFabric(parentFabric) {}
    IDishwareCompositeView* CreateCompositeView(const KitchenDishwareModel& dishwareModel) override;
    void AddController(const IDishwareController& controller, IDishwareView& view) override;
    IDishwareView* GetDishwareView(const IDishwareController& dishwareController) const override;

private:
    DishwareCompositeViewFactory& _factory;
    IParentTransformForPoolFabric& _parentFabric;
    Ref<SceneObject> _parent;
    std::map<KitchenDishware, Ref<IDishwareCompositeView>> _compositeViews;
    std::map<const IDishwareController*, Ref<IDishwareView>> _views;
};
