/*
 * Walks the recipe graph depth first and turns its ways into lists of ingredients. Both walks
 * begin at nodes that IsStart accepts and go on through WalkOn, which hands each longer chain back
 * to the collector that called it. CollectDishes keeps the chains that may end as dishes,
 * CollectParts the longest chain of parts for each main ingredient. The composite runs each walk
 * once for a recipe and then answers from its maps.
 */
#include "game/kitchen/dishes/recipe_chains.h"

#include <algorithm>

namespace {

// The pointers go into the vectors of the recipe, which must not change during a walk. They also
// tell apart two nodes that have the same ingredient.
template <class Node>
using Chain = std::vector<const Node*>;

// Looks through all ports, whereas NextPort takes only the one with the right name.
bool LeadsTo(const BaseIngredientNodeData& node, const std::string& guid) {
    return std::any_of(node.OutputConnections.begin(), node.OutputConnections.end(), [&](const ConnectionData& port) {
        return std::count(port.Connections.begin(), port.Connections.end(), guid) > 0;
    });
}

/// A way begins where no main node leads. Among the parts that is also the middle of their ways; the longest one counts
/// there.
bool IsStart(const BaseIngredientNodeData& node, const RecipeGraphData& recipe) {
    // The node itself is left out, so one that leads to itself can still be a start. Where two
    // main nodes lead to each other, neither is.
    return std::none_of(
        recipe.MainIngredients.begin(), recipe.MainIngredients.end(),
        [&](const MainIngredientNodeData& other) { return &other != &node && LeadsTo(other, node.GUID); });
}

const ConnectionData* NextPort(const BaseIngredientNodeData& node) {
    for (const ConnectionData& port : node.OutputConnections)
        if (port.PortName == RecipeGraphData::PortName) return &port;
    // Without such a port the chain ends here: WalkOn calls nothing.
    return nullptr;
}

/// Goes on from the last node of the chain to all that may follow. `walk` gets each longer chain.
template <class Node, class Walk>
void WalkOn(const std::vector<Node>& nodes, const Chain<Node>& chain, Walk walk) {
    const ConnectionData* port = NextPort(*chain.back());
    if (!port) return;
    for (const std::string& guid : port->Connections) {
        const Node* next = FindNode(nodes, guid);
        if (!next) continue;
        if (std::count(chain.begin(), chain.end(), next) > 0) return; // the graph runs in a circle
        // Compares ingredients, not nodes: after bun and patty, a second patty node is passed over
        // unless it has AllowRepeat.
        bool isThere = std::any_of(chain.begin(), chain.end(),
                                   [&](const Node* node) { return node->Ingredient == next->Ingredient; });
        if (isThere && !next->AllowRepeat) continue;
        // Each branch gets its own copy, so the next connection starts again from the same chain.
        Chain<Node> longer = chain;
        longer.push_back(next);
        walk(longer);
    }
}

template <class Node>
IngredientList IngredientsOf(const Chain<Node>& chain) {
    IngredientList ingredients;
    ingredients.reserve(chain.size());
    for (const Node* node : chain) ingredients.push_back(node->Ingredient);
    return ingredients;
}

using MainChain = Chain<MainIngredientNodeData>;
using PartChain = Chain<SubRecipeIngredientNodeData>;

void CollectDishes(const RecipeGraphData& recipe, const MainChain& chain, std::vector<IngredientList>& dishes) {
    // A dish that may end here can still go on. If both patty and cheese can be ends,
    // bun-patty-cheese gives two dishes: bun-patty and bun-patty-cheese.
    if (chain.back()->CanBeEndOfChain) {
        IngredientList dish = IngredientsOf(chain);
        if (std::none_of(dishes.begin(), dishes.end(), [&](const auto& other) { return IsSameDish(other, dish); }))
            dishes.push_back(std::move(dish));
    }
    // The recursion ends because no chain holds a node twice, so it goes no deeper than there are
    // main nodes.
    WalkOn(recipe.MainIngredients, chain, [&](const MainChain& longer) { CollectDishes(recipe, longer, dishes); });
}

/// The first main node that the parts lead to, through any port.
const MainIngredientNodeData* MadeOf(const RecipeGraphData& recipe, const SubRecipeIngredientNodeData& part) {
    for (const ConnectionData& port : part.OutputConnections)
        for (const std::string& guid : port.Connections)
            if (const MainIngredientNodeData* main = FindNode(recipe.MainIngredients, guid)) return main;
    return nullptr;
}

void CollectParts(const RecipeGraphData& recipe, const PartChain& chain,
                  OrderedMap<KitchenIngredient, PartChain>& longest) {
    // The first part that leads to a main node closes the chain, even if other parts follow it.
    if (const MainIngredientNodeData* main = MadeOf(recipe, *chain.back())) {
        PartChain& known = longest[main->Ingredient];
        // A new entry is empty, so the first chain gets in. If a leads to b and b to the main
        // node, both are starts: a-b has two parts and wins over b alone, whichever comes first.
        // Of equally long chains the first stays.
        if (chain.size() > known.size()) known = chain;
        return;
    }
    WalkOn(recipe.SubRecipesIngredients, chain,
           [&](const PartChain& longer) { CollectParts(recipe, longer, longest); });
}

} // namespace

std::vector<IngredientList> GraphRecipeChainsProvider::CreateChains(const RecipeGraphData& recipe) const {
    std::vector<IngredientList> dishes;
    for (const MainIngredientNodeData& node : recipe.MainIngredients)
        if (IsStart(node, recipe)) CollectDishes(recipe, {&node}, dishes);
    return dishes;
}

PartLists GraphRecipeChainsProvider::CreateSubRecipeChains(const RecipeGraphData& recipe) const {
    OrderedMap<KitchenIngredient, PartChain> longest;
    for (const SubRecipeIngredientNodeData& node : recipe.SubRecipesIngredients)
        if (IsStart(node, recipe)) CollectParts(recipe, {&node}, longest);

    PartLists lists;
    for (const auto& [ingredient, chain] : longest) {
        IngredientList& parts = lists[ingredient];
        // A part that the chain repeats is listed once, at its first place: a, b, a for the
        // ingredient c becomes a, b, c.
        for (KitchenIngredient part : IngredientsOf(chain))
            if (!Contains(parts, part)) parts.push_back(part);
        if (!Contains(parts, ingredient)) parts.push_back(ingredient);
    }
    return lists;
}

const std::vector<IngredientList>& RecipeChainProviderComposite::CreateChains(const RecipeGraphData* recipe) {
    // The key is the address of the recipe, so changes made to it after the first call are not
    // seen. References into the map stay valid when others are added.
    auto [found, isNew] = _chains.try_emplace(recipe);
    // Null gets an entry too, which stays empty.
    if (isNew && recipe) found->second = _provider.CreateChains(*recipe);
    return found->second;
}

const PartLists& RecipeChainProviderComposite::GetSubRecipeIngredients(const RecipeGraphData* recipe) {
    auto [found, isNew] = _partLists.try_emplace(recipe);
    if (isNew && recipe) found->second = _provider.CreateSubRecipeChains(*recipe);
    return found->second;
}
