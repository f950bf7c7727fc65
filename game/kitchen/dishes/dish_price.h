// What a dish is worth. That depends on the goal of the level.
#pragma once
#include "game/kitchen/dishes/ingredient_data.h"

class IDishPriceVisitor : public virtual IDishIngredientData {};

class IDishPriceVisitorProvider {
public:
    virtual ~IDishPriceVisitorProvider() = default;
    /// Null when there is none for the level's goal.
    virtual IDishPriceVisitor* Get() = 0;
};
