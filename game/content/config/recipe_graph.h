// The dishes of a kitchen as graphs. A node is one ingredient. A way along the main nodes, from a start to a node that
// may end a chain, is one dish that visitors order. The ways along the sub-recipe nodes tell how a single ingredient is
// made of others: dough becomes a pancake.
#pragma once
#include "engine/base/fields.h"
#include "engine/base/geometry.h"
#include "game/names/kitchen_ingredient.h"
#include "game/names/kitchen_name_type.h"

#include <string>
#include <vector>

/// An output port of a node, and the nodes to which it leads.
struct ConnectionData {
    std::string PortName;
    std::vector<std::string> Connections; // by their GUIDs

    void Describe(auto& field) {
        field("portName", PortName);
        field("connections", Connections);
    }
};

struct BaseIngredientNodeData {
    std::string GUID;
    KitchenIngredient Ingredient = KitchenIngredient::NOTHING;
    bool AllowRepeat = false; // also when the chain has this ingredient already
    bool HasInputPrevNode = false;
    bool UseDoubleCooking = false; // it is cooked once more, and nothing can be added before
    std::string Name;
    Vector2 Position;
    std::vector<ConnectionData> OutputConnections;
    std::string PrefabKey;

    FIELDS(GUID, Ingredient, AllowRepeat, HasInputPrevNode, UseDoubleCooking, Name, Position, OutputConnections,
           PrefabKey)
};

struct MainIngredientNodeData : BaseIngredientNodeData {
    bool CanBeEndOfChain = false;

    FIELDS_AFTER(BaseIngredientNodeData, CanBeEndOfChain)
};

struct SubRecipeIngredientNodeData : BaseIngredientNodeData {};

/// The first one of that GUID, or null.
template <class Node>
const Node* FindNode(const std::vector<Node>& nodes, const std::string& guid) {
    for (const Node& node : nodes)
        if (node.GUID == guid) return &node;
    return nullptr;
}

struct RecipeGraphData {
    static constexpr const char* PortName = "Next"; // the port that chains follow

    KitchenNameType Kitchen = KitchenNameType::None;
    std::string Name;
    std::vector<MainIngredientNodeData> MainIngredients;
    std::vector<SubRecipeIngredientNodeData> SubRecipesIngredients;

    void Describe(auto& field) {
        field("kitchen", Kitchen);
        field("Name", Name);
        field("MainIngredients", MainIngredients);
        field("SubRecipesIngredients", SubRecipesIngredients);
    }
};
