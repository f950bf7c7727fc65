// One dish, wherever it is: on an appliance, in a visitor's order, in the list of what can be ordered. It knows what it
// is made of and how far it has come in its recipe.
#pragma once
#include "game/kitchen/dishes/recipe_chains.h"
#include "game/names/kitchen_dishware.h"

#include <optional>

class DishIngredientGradeProviderComposite;
class IKitchenCoreModelsInformer;

using IngredientGrades = OrderedMap<KitchenIngredient, int>;

struct DishModel {
    IngredientList Ingredients{KitchenIngredient::NOTHING}; // in the order in which they came; the first is its base
    PartLists SubRecipeIngredients;                         // of those that are made of others; only in orders
    // Both belong to the kitchen, which outlives the dish. Without a node it has left its recipe and only becomes part
    // of another dish.
    const RecipeGraphData* Recipe = nullptr;
    const BaseIngredientNodeData* CurrentRecipeNode = nullptr;
    // Of all that can ever come into a dish of this recipe.
    IngredientGrades IngredientGrade;
    IngredientGrades CookedIngredientGrade;
    int PortionsCount = 0;
};

class DishModelFactory final {
public:
    DishModelFactory(IRecipeChainProviderComposite& chains, DishIngredientGradeProviderComposite& grades)
        : _chains(chains), _grades(grades) {}
    /// Of nothing, with the grades of its recipe.
    DishModel CreateDishModel(const RecipeGraphData* recipe);

private:
    IRecipeChainProviderComposite& _chains;
    DishIngredientGradeProviderComposite& _grades;
};

class DishModelBuilder final {
public:
    DishModelBuilder(DishModelFactory& factory, IKitchenCoreModelsInformer& informer)
        : _factory(factory), _informer(informer) {}
    /// What an appliance begins with when it takes something out: still nothing, but at the right place of its recipe.
    /// None for an appliance that has no such thing to give.
    std::optional<DishModel> CreateDefaultDishModelForDishware(KitchenDishware dishware);
    /// Without its portions and the parts that orders know.
    DishModel CloneDish(const DishModel& original);
    /// Those of all appliances.
    std::vector<DishModel> GetDishModels();

private:
    DishModelFactory& _factory;
    IKitchenCoreModelsInformer& _informer;
};
