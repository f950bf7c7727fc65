/*
 * Matches the ingredients of a dish with the recipes of a slot's states. A state fits when its
 * current grade exists, its amount rules all hold and one of its ingredient alternatives is in the
 * dish. The provider owns the states of one slot and hands out plain pointers to them, so
 * CreateStatesForController has to come before the searches. Among several fitting states the kind
 * decides first, then the order in which they were built.
 */
#include "game/kitchen/dishes/dishware_rules.h"

#include "engine/base/text.h"
#include "game/kitchen/dishes/dish_controller.h"
#include "game/kitchen/dishes/dishware_states.h"

#include <algorithm>
#include <stdexcept>

namespace {

bool Holds(const DishwareAmountCookingRule& rule, const IngredientList& ingredients) {
    // TOTAL counts the whole list, repeats included. With three ingredients, two of them the
    // target, the count is 3 for TOTAL and 2 for the target, so Equals with Amount 2 holds only
    // for the latter.
    auto count = static_cast<int>(rule.TargetIngredient == KitchenIngredient::TOTAL
                                      ? static_cast<std::ptrdiff_t>(ingredients.size())
                                      : std::count(ingredients.begin(), ingredients.end(), rule.TargetIngredient));
    switch (rule.Operation) {
    case DishAmountOperation::Equals: return count == rule.Amount;
    case DishAmountOperation::Less: return count < rule.Amount;
    case DishAmountOperation::LessOrEquals: return count <= rule.Amount;
    case DishAmountOperation::Greater: return count > rule.Amount;
    case DishAmountOperation::GreaterOrEquals: return count >= rule.Amount;
    }
    // Reached only by a value outside the listed operations, such as a wrong number in the
    // configuration.
    throw std::invalid_argument(Format("Unhandled operation rule '{0}'!", static_cast<int>(rule.Operation)));
}

/// Whether the dish has all ingredients of one of the alternatives. It may have more.
bool Takes(const DishwareQualityCommandGradeModel& grade, const IngredientList& ingredients) {
    for (const DishwareCookingRule& rule : grade.InRules) {
        // A rule whose two lists differ in length is passed over, and the other rules of the grade
        // can still match.
        if (rule.Ingredients.size() != rule.Operation.size()) continue;
        for (const IngredientList& alternative : rule.Ingredients)
            if (ContainsAll(ingredients, alternative)) return true;
    }
    // A grade without input rules takes no dish.
    return false;
}

} // namespace

bool KitchenIngredientsQuantitativeRulesProvider::IngredientsCountMatched(
    const IngredientList& dishIngredients, const std::vector<DishwareAmountCookingRule>& amountCookingRules) const {
    // An empty list of rules holds for any dish, so a grade without amount rules is limited by its
    // ingredients alone.
    return std::all_of(amountCookingRules.begin(), amountCookingRules.end(),
                       [&](const DishwareAmountCookingRule& rule) { return Holds(rule, dishIngredients); });
}

DishwareStateProvider::DishwareStateProvider(DishwareControllerStateBuilder& stateBuilder,
                                             KitchenIngredientsQuantitativeRulesProvider& quantitativeRules)
    : _stateBuilder(stateBuilder), _quantitativeRules(quantitativeRules) {}
// Defined here because the header only declares BaseDishwareState, and destroying the owned states
// needs the full type.
DishwareStateProvider::~DishwareStateProvider() = default;

std::unique_ptr<DishwareStateProvider> DishwareStateProviderFactory::CreateStateProvider() {
    return std::make_unique<DishwareStateProvider>(_stateBuilder, _quantitativeRules);
}

void DishwareStateProvider::CreateStatesForController(DishwareController& slot) {
    // Destroys the states made before, so pointers to them from earlier searches must no longer be
    // used.
    _states = _stateBuilder.CreateStates(slot);
}

BaseDishwareState* DishwareStateProvider::FindMatchedStateForDish(const IDishController* dish,
                                                                  DishwareCommandType currentCommand) {
    if (!dish) return nullptr;
    // The order is the priority: a dish that could both spoil and be stored goes to Spoiling.
    // Coming from Cooking, the kinds tried are Spoiling and then Storing.
    for (DishwareCommandType type :
         {DishwareCommandType::Spoiling, DishwareCommandType::Cooking, DishwareCommandType::Storing}) {
        if (type == currentCommand) continue;
        for (const auto& state : _states) {
            const auto& grade = state->Command().CurrentQualityGrade;
            if (state->CommandType() == type && grade &&
                _quantitativeRules.IngredientsCountMatched(dish->Ingredients(), grade->InAmountRules) &&
                Takes(*grade, dish->Ingredients()))
                return state.get();
        }
    }
    return nullptr;
}

BaseDishwareState* DishwareStateProvider::FindStateForDish(const IDishController& dish,
                                                           DishwareCommandType targetCommand) {
    BaseDishwareState* state = FindStateByCommandType(targetCommand);
    // Looks at ingredients only and leaves out the amount rules that FindMatchedStateForDish
    // checks.
    bool takes = state && state->Command().CurrentQualityGrade &&
                 Takes(*state->Command().CurrentQualityGrade, dish.Ingredients());
    return takes ? state : nullptr;
}

BaseDishwareState* DishwareStateProvider::FindStateByCommandType(DishwareCommandType commandType) {
    for (const auto& state : _states)
        if (state->CommandType() == commandType) return state.get();
    return nullptr;
}
