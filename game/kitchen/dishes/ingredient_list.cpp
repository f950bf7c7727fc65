/*
 * Compares lists of ingredients as collections in which order is ignored but repeats count.
 */
#include "game/kitchen/dishes/ingredient_list.h"

#include "engine/base/join.h"

#include <algorithm>

bool Contains(const IngredientList& ingredients, KitchenIngredient ingredient) {
    return std::find(ingredients.begin(), ingredients.end(), ingredient) != ingredients.end();
}

bool ContainsAll(const IngredientList& ingredients, IngredientList wanted) {
    // Each ingredient strikes out at most one wanted entry: [A, B] against the wanted [A, A]
    // leaves one A, so the answer is false.
    for (KitchenIngredient ingredient : ingredients) {
        auto found = std::find(wanted.begin(), wanted.end(), ingredient);
        if (found != wanted.end()) wanted.erase(found);
    }
    return wanted.empty();
}

std::string NamesOf(const IngredientList& ingredients, const char* between) {
    return Join(ingredients, between, [](KitchenIngredient ingredient) { return NameOf(ingredient); });
}
