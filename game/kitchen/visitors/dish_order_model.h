// A dish as a candidate for an order, or as a line of one: the dish, what it is worth, and how often it is chosen.
#pragma once
#include "game/kitchen/dishes/dish_model.h"

#include <memory>

struct DishOrderModel {
    int GradesAmount = 0;
    float WeightDishInGroup = 0;
    float WeightGroup = 0;
    int PriceAmount = 0;
    int ExpectedPriceAmount = 0; // with the appliances for which the level was made
    float Weight = 0;
    std::shared_ptr<::DishModel> DishModel; // shared by all orders of this dish
};

/// Candidates by the first ingredient of their recipe.
using DishOrderGroups = OrderedMap<KitchenIngredient, std::vector<DishOrderModel>>;
