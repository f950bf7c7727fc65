#include "game/kitchen/dishes/dish_variants.h"

#include "game/frame/log/logger.h"
#include "game/kitchen/visitors/available_dishes.h"

#include <algorithm>
#include <set>
#include <stdexcept>

namespace {

/// The node at which an order of this recipe stands.
const BaseIngredientNodeData* FindBaseNode(const DishModel& dish, KitchenIngredient base) {
    if (!dish.CurrentRecipeNode) throw std::runtime_error("Current recipe node is null.");
    if (dish.CurrentRecipeNode->Ingredient == base) return dish.CurrentRecipeNode;
    for (const MainIngredientNodeData& node : dish.Recipe->MainIngredients)
        if (node.Ingredient == base && !node.HasInputPrevNode) return &node;
    Logger::Log(NameOf(dish.CurrentRecipeNode->Ingredient));
    throw std::runtime_error("Can't validate base node fore recipe!");
}

} // namespace

OrderedMap<KitchenIngredient, std::vector<DishModel>> DishVariantsProvider::GetAllAvailableDishesVariants() {
    OrderedMap<KitchenIngredient, std::vector<DishModel>> variants;
    std::set<const RecipeGraphData*> done;
    for (DishModel& dish : _dishModelBuilder.GetDishModels()) {
        if (!dish.Recipe || !done.insert(dish.Recipe).second) continue; // toppings have no recipe of their own
        const std::vector<IngredientList>& chains = _chains.CreateChains(dish.Recipe);
        auto first = std::find_if(chains.begin(), chains.end(), [](const auto& chain) { return !chain.empty(); });
        if (first == chains.end()) continue;
        dish.CurrentRecipeNode = FindBaseNode(dish, first->front());

        const PartLists& parts = _chains.GetSubRecipeIngredients(dish.Recipe);
        std::vector<DishModel>& ofBase = variants[first->front()];
        for (const IngredientList& chain : chains) {
            if (!_availableStateProvider.DishAvailableForOrder(chain)) continue;
            DishModel& variant = ofBase.emplace_back(_dishModelBuilder.CloneDish(dish));
            variant.Ingredients = chain;
            for (KitchenIngredient ingredient : chain)
                if (const IngredientList* madeOf = parts.Find(ingredient))
                    variant.SubRecipeIngredients[ingredient] = *madeOf;
        }
    }
    return variants;
}
