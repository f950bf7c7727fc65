// Ingredients side by side: of a dish, of a recipe, of what an appliance takes.
#pragma once
#include "game/names/kitchen_ingredient.h"

#include <string>
#include <vector>

using IngredientList = std::vector<KitchenIngredient>;

bool Contains(const IngredientList& ingredients, KitchenIngredient ingredient);
/// What is wanted twice must be there twice; their order does not matter.
bool ContainsAll(const IngredientList& ingredients, IngredientList wanted);
/// Whether both are the same dish, in whatever order it was put together.
inline bool IsSameDish(const IngredientList& one, const IngredientList& other) {
    return one.size() == other.size() && ContainsAll(one, other);
}
/// For the log.
std::string NamesOf(const IngredientList& ingredients, const char* between = ", ");
