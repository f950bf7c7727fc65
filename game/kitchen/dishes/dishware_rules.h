// Decides what a slot of an appliance does next with a dish: burn it, cook it, or keep it.
#pragma once
#include "game/content/config/kitchen_cooking_model.h"
#include "game/kitchen/dishes/ingredient_list.h"

#include <memory>

class BaseDishwareState;
class DishwareController;
class IDishController;
class IDishwareControllerStateBuilder;

class IKitchenIngredientsQuantitativeRulesProvider {
public:
    virtual ~IKitchenIngredientsQuantitativeRulesProvider() = default;
    /// Whether all rules hold for the dish.
    virtual bool IngredientsCountMatched(const IngredientList& dishIngredients,
                                         const std::vector<DishwareAmountCookingRule>& amountCookingRules) const = 0;
};

class KitchenIngredientsQuantitativeRulesProvider final : public IKitchenIngredientsQuantitativeRulesProvider {
public:
    bool IngredientsCountMatched(const IngredientList& dishIngredients,
                                 const std::vector<DishwareAmountCookingRule>& amountCookingRules) const override;
};

/// The states of one slot, and the way from one to the next.
class IDishwareStateProvider {
public:
    virtual ~IDishwareStateProvider() = default;
    virtual void CreateStatesForController(DishwareController& slot) = 0;

    // Each gives null when there is none.

    /// Never another one of the same kind. Being idle, or taking something out of a bowl, is no answer to a dish.
    virtual BaseDishwareState* FindMatchedStateForDish(const IDishController* dish,
                                                       DishwareCommandType currentCommand) = 0;
    /// The first one of this kind, if it takes the dish, however much of everything is in it.
    virtual BaseDishwareState* FindStateForDish(const IDishController& dish, DishwareCommandType targetCommand) = 0;
    virtual BaseDishwareState* FindStateByCommandType(DishwareCommandType commandType) = 0;
};

class DishwareStateProvider final : public IDishwareStateProvider {
public:
    DishwareStateProvider(IDishwareControllerStateBuilder& stateBuilder,
                          IKitchenIngredientsQuantitativeRulesProvider& quantitativeRules);
    ~DishwareStateProvider() override;
    void CreateStatesForController(DishwareController& slot) override;
    BaseDishwareState* FindMatchedStateForDish(const IDishController* dish,
                                               DishwareCommandType currentCommand) override;
    BaseDishwareState* FindStateForDish(const IDishController& dish, DishwareCommandType targetCommand) override;
    BaseDishwareState* FindStateByCommandType(DishwareCommandType commandType) override;

private:
    IDishwareControllerStateBuilder& _stateBuilder;
    IKitchenIngredientsQuantitativeRulesProvider& _quantitativeRules;
    std::vector<std::unique_ptr<BaseDishwareState>> _states; // in the order of the appliance's operations
};

class IDishwareStateProviderFactory {
public:
    virtual ~IDishwareStateProviderFactory() = default;
    virtual std::unique_ptr<IDishwareStateProvider> CreateStateProvider() = 0;
};

class DishwareStateProviderFactory final : public IDishwareStateProviderFactory {
public:
    DishwareStateProviderFactory(IDishwareControllerStateBuilder& stateBuilder,
                                 IKitchenIngredientsQuantitativeRulesProvider& quantitativeRules)
        : _stateBuilder(stateBuilder), _quantitativeRules(quantitativeRules) {}
    std::unique_ptr<IDishwareStateProvider> CreateStateProvider() override;

private:
    IDishwareControllerStateBuilder& _stateBuilder;
    IKitchenIngredientsQuantitativeRulesProvider& _quantitativeRules;
};
