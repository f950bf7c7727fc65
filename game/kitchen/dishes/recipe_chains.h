// Reads the recipe graphs of a kitchen: which dishes can be made, and of what their ingredients are made themselves.
#pragma once
#include "engine/base/ordered_map.h"
#include "game/content/config/recipe_graph.h"
#include "game/kitchen/dishes/ingredient_list.h"

#include <map>

/// For each ingredient that is made of others: those, in the order of cooking, and last the ingredient itself.
using PartLists = OrderedMap<KitchenIngredient, IngredientList>;

class GraphRecipeChainsProvider final {
public:
    /// Every dish once. Those that differ only in the order of their ingredients are one dish.
    std::vector<IngredientList> CreateChains(const RecipeGraphData& recipe) const;
    PartLists CreateSubRecipeChains(const RecipeGraphData& recipe) const;
};

/// Remembers the answers: a graph with many ways takes its time. Everybody reads the same lists and changes only
/// copies.
class IRecipeChainProviderComposite {
public:
    virtual ~IRecipeChainProviderComposite() = default;
    // Empty without a recipe.
    virtual const std::vector<IngredientList>& CreateChains(const RecipeGraphData* recipe) = 0;
    virtual const PartLists& GetSubRecipeIngredients(const RecipeGraphData* recipe) = 0;
};

class RecipeChainProviderComposite final : public IRecipeChainProviderComposite {
public:
    explicit RecipeChainProviderComposite(GraphRecipeChainsProvider& provider) : _provider(provider) {}
    const std::vector<IngredientList>& CreateChains(const RecipeGraphData* recipe) override;
    const PartLists& GetSubRecipeIngredients(const RecipeGraphData* recipe) override;

private:
    GraphRecipeChainsProvider& _provider;
    std::map<const RecipeGraphData*, std::vector<IngredientList>> _chains;
    std::map<const RecipeGraphData*, PartLists> _partLists;
};
