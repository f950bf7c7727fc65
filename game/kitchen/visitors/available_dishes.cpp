#include "game/kitchen/visitors/available_dishes.h"

#include "game/frame/log/logger.h"
#include "game/kitchen/dishes/dish_price.h"
#include "game/kitchen/dishes/dish_variants.h"
#include "game/kitchen/dishes/dish_weights.h"

#include <algorithm>

bool DishAvailableForOrderStateProvider::DishAvailableForOrder(const IngredientList& dishChain) {
    return std::all_of(dishChain.begin(), dishChain.end(),
                       [this](KitchenIngredient ingredient) { return UserCommandGrade.Contains(ingredient); });
}

std::vector<DishOrderModel> AvailableForOrderDishesProvider::GetAvailableForOrderDishes() {
    DishOrderGroups groups;
    for (auto& [base, variants] : _variants.GetAllAvailableDishesVariants()) {
        std::vector<DishOrderModel>& group = groups[base];
        for (DishModel& variant : variants)
            group.emplace_back().DishModel = std::make_shared<DishModel>(std::move(variant));
    }
    SetDishesPrice(groups);
    ValidateDishesByPrice(groups);
    _weights.CalculateDishWeight(groups);

    std::vector<DishOrderModel> all;
    for (auto& [base, group] : groups) std::move(group.begin(), group.end(), std::back_inserter(all));
    return all;
}

void AvailableForOrderDishesProvider::SetDishesPrice(DishOrderGroups& groups) {
    IDishPriceVisitor* prices = _prices.Get();
    if (!prices) return;
    for (auto& [base, group] : groups)
        for (DishOrderModel& dish : group) prices->CalculatePrice(dish);
}

/// Orders are made until the money is spent, so nothing may be for free.
void AvailableForOrderDishesProvider::ValidateDishesByPrice(DishOrderGroups& groups) {
    for (auto& [base, group] : groups)
        std::erase_if(group, [](const DishOrderModel& dish) {
            if (dish.ExpectedPriceAmount >= 1) return false;
            Logger::Log(Format("Dish {0} have expected {1} price and will be removed.",
                               NamesOf(dish.DishModel->Ingredients), dish.ExpectedPriceAmount));
            return true;
        });
}
