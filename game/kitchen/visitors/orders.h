// What the visitors of a level will order.
#pragma once
#include "game/kitchen/dishes/ingredient_grades.h"
#include "game/kitchen/visitors/dish_order_model.h"

class IDishAvailableForOrderStateProvider : public virtual IDishIngredientData {
public:
    /// Whether the player's appliances make all of these.
    virtual bool DishAvailableForOrder(const IngredientList& dishChain) = 0;
};

class IAvailableForOrderDishesProvider {
public:
    virtual ~IAvailableForOrderDishesProvider() = default;
    /// With what each is worth, and how often it is ordered.
    virtual std::vector<DishOrderModel> GetAvailableForOrderDishes() = 0;
};

class IOrderQueueController {
public:
    virtual ~IOrderQueueController() = default;
    virtual void CreateOrders() = 0;
};
