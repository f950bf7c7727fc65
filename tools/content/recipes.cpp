/*
 * Turns a dish, written as a base with groups of choices, into a graph that spells out the orders
 * of putting it together. The tree of main ingredients is made first, from the base outwards; then
 * ways of parts are led to its nodes, with PartsOf telling what an ingredient is cooked from.
 * Nodes are joined by GUIDs that are counted up while building, so another order of building gives
 * other ids. VariantsOf stands apart and lists combinations without order.
 */
#include "tools/content/recipes.h"

#include <algorithm>
#include <set>

namespace {

/// Builds one graph. Ingredients that may come in any order are a tree: each way through it is one order.
class RecipeBuilder {
public:
    RecipeBuilder(const AuthoredKitchen& kitchen, const AuthoredDish& dish) : _kitchen(kitchen), _dish(dish) {
        _graph.Kitchen = kitchen.Kitchen;
        _graph.Name = dish.Name;
    }

    RecipeGraphData Make() {
        std::vector<Group> groups;
        groups.reserve(_dish.Must.size() + _dish.With.size());
        for (const Ingredients& must : _dish.Must) groups.push_back({&must, true});
        for (const Ingredients& with : _dish.With) groups.push_back({&with, false});
        AddMain(_dish.Base, groups, false);
        // An ingredient stands on several nodes when it can come in several orders, but its parts
        // are built once and lead to the first of them. AddParts adds to the other list, so the
        // nodes of this loop stay where they are.
        std::set<KitchenIngredient> done;
        for (const MainIngredientNodeData& node : _graph.MainIngredients)
            if (done.insert(node.Ingredient).second) AddParts(node.Ingredient, node.GUID);
        return std::move(_graph);
    }

private:
    struct Group {
        const Ingredients* Choice;
        bool Must;
    };

    std::string NewId() { return _dish.Name + "." + std::to_string(++_count); }

    static void Connect(BaseIngredientNodeData& node, std::vector<std::string> targets) {
        if (!targets.empty()) node.OutputConnections = {{RecipeGraphData::PortName, std::move(targets)}};
    }

    std::string AddMain(KitchenIngredient ingredient, const std::vector<Group>& left, bool hasPrevious) {
        MainIngredientNodeData node;
        node.GUID = NewId();
        node.Ingredient = ingredient;
        node.Name = NameOf(ingredient);
        node.HasInputPrevNode = hasPrevious;
        // Must {A} and With {B} on base X give X, A, B one way and X, B, A the other. The dish may
        // end at the first A, but not at the B right after X, because A is still due there.
        node.CanBeEndOfChain = std::none_of(left.begin(), left.end(), [](const Group& group) { return group.Must; });
        // An index and not a reference, because the calls below add to the same vector and may
        // move its storage.
        size_t place = _graph.MainIngredients.size();
        _graph.MainIngredients.push_back(node);
        std::vector<std::string> next;
        for (size_t i = 0; i < left.size(); i++) {
            std::vector<Group> others = left;
            others.erase(others.begin() + static_cast<std::ptrdiff_t>(i));
            for (KitchenIngredient choice : *left[i].Choice) next.push_back(AddMain(choice, others, true));
        }
        Connect(_graph.MainIngredients[place], std::move(next));
        return node.GUID;
    }

    /// What is cooked several times, or out of several things, has a way of parts that leads to it.
    void AddParts(KitchenIngredient ingredient, const std::string& target) {
        Ingredients parts = PartsOf(_kitchen, ingredient);
        if (parts.size() > 1) {
            AddMix(parts, target, false);
            return;
        }
        std::string next = target;
        // Goes backwards: for C out of B out of A it makes B leading to C, then A leading to B. B
        // gets a previous node and UseDoubleCooking, raw A gets neither. Without parts the loop
        // does nothing.
        for (bool isRaw = false; !parts.empty() && !isRaw;) {
            KitchenIngredient part = parts.front();
            parts = PartsOf(_kitchen, part);
            isRaw = parts.empty();
            next = AddPart(part, {next}, !isRaw, !isRaw);
        }
    }

    // Returns the nodes with which the orders begin. Parts {A, B} give A, B and B, A, both leading
    // to the target: four nodes. The later one is made first, so that its GUID is known to the one
    // before.
    std::vector<std::string> AddMix(const Ingredients& left, const std::string& target, bool hasPrevious) {
        std::vector<std::string> nodes;
        for (size_t i = 0; i < left.size(); i++) {
            Ingredients others = left;
            others.erase(others.begin() + static_cast<std::ptrdiff_t>(i));
            std::vector<std::string> next = others.empty() ? std::vector{target} : AddMix(others, target, true);
            nodes.push_back(AddPart(left[i], std::move(next), hasPrevious, false));
        }
        return nodes;
    }

    std::string AddPart(KitchenIngredient ingredient, std::vector<std::string> next, bool hasPrevious,
                        bool useDoubleCooking) {
        SubRecipeIngredientNodeData node;
        node.GUID = NewId();
        node.Ingredient = ingredient;
        node.Name = NameOf(ingredient);
        node.HasInputPrevNode = hasPrevious;
        node.UseDoubleCooking = useDoubleCooking;
        Connect(node, std::move(next));
        _graph.SubRecipesIngredients.push_back(node);
        return node.GUID;
    }

    const AuthoredKitchen& _kitchen;
    const AuthoredDish& _dish;
    RecipeGraphData _graph;
    int _count = 0;
};

} // namespace

Ingredients PartsOf(const AuthoredKitchen& kitchen, KitchenIngredient ingredient) {
    // The last entry of a way is what it makes. The first way found counts, in the order of the
    // appliances, and burning is not looked at.
    for (const AuthoredAppliance& appliance : kitchen.Appliances)
        for (const Ingredients& way : appliance.Cooks)
            if (way.back() == ingredient) return {way.begin(), way.end() - 1};
    return {};
}

std::vector<Ingredients> VariantsOf(const AuthoredDish& dish) {
    // With Must {x, y} and With {z}, base B becomes Bx and By, and then Bxz and Byz join them. A
    // Must replaces the variants so far, a With keeps them. A Must without choices leaves no
    // variant.
    std::vector<Ingredients> variants{{dish.Base}};
    auto addOneOf = [&](const Ingredients& choice, bool must) {
        std::vector<Ingredients> more;
        for (const Ingredients& variant : variants)
            for (KitchenIngredient ingredient : choice) {
                more.push_back(variant);
                more.back().push_back(ingredient);
            }
        if (must) variants.clear();
        variants.insert(variants.end(), more.begin(), more.end());
    };
    for (const Ingredients& choice : dish.Must) addOneOf(choice, true);
    for (const Ingredients& choice : dish.With) addOneOf(choice, false);
    return variants;
}

RecipeGraphData MakeRecipe(const AuthoredKitchen& kitchen, const AuthoredDish& dish) {
    return RecipeBuilder(kitchen, dish).Make();
}
