// What the visitors of a level will order.
#pragma once
#include "game/kitchen/dishes/ingredient_data.h"

class IDishAvailableForOrderStateProvider : public virtual IDishIngredientData {};

class IOrderQueueController {
public:
    virtual ~IOrderQueueController() = default;
    virtual void CreateOrders() = 0;
};
