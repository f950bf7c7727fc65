// The pictures of dishes. Those that visitors can order are made before the level begins; any other kind is made when
// it is first needed.
#pragma once
#include "game/frame/views/idle_views.h"
#include "game/names/kitchen_ingredient.h"

class DishView;
class IAvailableForOrderDishesProvider;
class IPauseableClientsController;
class IRestaurantResourcesProvider;

class DishViewFactory final {
public:
    DishViewFactory(IRestaurantResourcesProvider& restaurantResourcesProvider,
                    IPauseableClientsController& pauseableClientsController)
        : _restaurantResourcesProvider(restaurantResourcesProvider),
          _pauseableClientsController(pauseableClientsController) {}
    /// Null, and a line in the log, without a template.
    DishView* CreateView(KitchenIngredient key);

private:
    IRestaurantResourcesProvider& _restaurantResourcesProvider;
    IPauseableClientsController& _pauseableClientsController;
};

template <class T>
class IDishViewPool {
public:
    virtual ~IDishViewPool() = default;
    virtual void InitPool() = 0;
    /// Null when there is no template for this kind of dish.
    virtual T* GetObject(KitchenIngredient kitchenIngredient) = 0;
};

class DishViewPool final : public IDishViewPool<DishView>, public Living {
public:
    DishViewPool(DishViewFactory& factory, IAvailableForOrderDishesProvider& availableForOrderDishesProvider,
                 IParentTransformForPoolFabric& parentFabric)
        : _factory(factory), _availableForOrderDishesProvider(availableForOrderDishesProvider), _idle(parentFabric) {}
    void InitPool() override;
    DishView* GetObject(KitchenIngredient kitchenIngredient) override;

private:
    DishView* CreateView(KitchenIngredient key);
    void ReturnToPool(DishView& view);

    DishViewFactory& _factory;
    IAvailableForOrderDishesProvider& _availableForOrderDishesProvider;
    IdleViews<DishView> _idle;
};
