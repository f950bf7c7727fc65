// Decides what a slot of an appliance does next with a dish: burn it, cook it, or keep it.
#pragma once
#include "game/content/config/kitchen_cooking_model.h"
#include "game/kitchen/dishes/ingredient_list.h"

#include <memory>

class BaseDishwareState;
class DishwareController;
class DishwareControllerStateBuilder;
class IDishController;

class KitchenIngredientsQuantitativeRulesProvider final {
public:
    /// Whether all rules hold for the dish.
    bool IngredientsCountMatched(const IngredientList& dishIngredients,
                                 const std::vector<DishwareAmountCookingRule>& amountCookingRules) const;
};

/// The states of one slot, and the way from one to the next.
class DishwareStateProvider final {
public:
    DishwareStateProvider(DishwareControllerStateBuilder& stateBuilder,
                          KitchenIngredientsQuantitativeRulesProvider& quantitativeRules);
    ~DishwareStateProvider();
    void CreateStatesForController(DishwareController& slot);

    // Each gives null when there is none.
    /// Never another one of the same kind. Being idle, or taking something out of a bowl, is no answer to a dish.
    BaseDishwareState* FindMatchedStateForDish(const IDishController* dish, DishwareCommandType currentCommand);
    /// The first one of this kind, if it takes the dish, however much of everything is in it.
    BaseDishwareState* FindStateForDish(const IDishController& dish, DishwareCommandType targetCommand);
    BaseDishwareState* FindStateByCommandType(DishwareCommandType commandType);

private:
    DishwareControllerStateBuilder& _stateBuilder;
    KitchenIngredientsQuantitativeRulesProvider& _quantitativeRules;
    std::vector<std::unique_ptr<BaseDishwareState>> _states; // in the order of the appliance's operations
};

class DishwareStateProviderFactory final {
public:
    DishwareStateProviderFactory(DishwareControllerStateBuilder& stateBuilder,
                                 KitchenIngredientsQuantitativeRulesProvider& quantitativeRules)
        : _stateBuilder(stateBuilder), _quantitativeRules(quantitativeRules) {}
    std::unique_ptr<DishwareStateProvider> CreateStateProvider();

private:
    DishwareControllerStateBuilder& _stateBuilder;
    KitchenIngredientsQuantitativeRulesProvider& _quantitativeRules;
};
