// Makes the graphs by which the game cooks out of the short form in which designers write dishes.
#pragma once
#include "tools/content/kitchens.h"

/// How an ingredient is cooked: what goes in, in the order in which the ways to it are told. Empty when it is simply
/// there.
Ingredients PartsOf(const AuthoredKitchen& kitchen, KitchenIngredient ingredient);

/// All ways to put the dish together, without regard to their order.
std::vector<Ingredients> VariantsOf(const AuthoredDish& dish);

RecipeGraphData MakeRecipe(const AuthoredKitchen& kitchen, const AuthoredDish& dish);
