// One dish, wherever it is: on an appliance, in a visitor's order, in the list of what can be ordered. It knows what it
// is made of and how far it has come in its recipe.
#pragma once
#include "game/kitchen/dishes/recipe_chains.h"
#include "game/names/kitchen_dishware.h"

#include <optional>

class IDishIngredientGradeProviderComposite;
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

class IDishModelFactory {
public:
    virtual ~IDishModelFactory() = default;
    /// Of nothing, with the grades of its recipe.
    virtual DishModel CreateDishModel(const RecipeGraphData* recipe) = 0;
};

class DishModelFactory final : public IDishModelFactory {
public:
    DishModelFactory(IRecipeChainProviderComposite& chains, IDishIngredientGradeProviderComposite& grades)
        : _chains(chains), _grades(grades) {}
    DishModel CreateDishModel(const RecipeGraphData* recipe) override;

private:
    IRecipeChainProviderComposite& _chains;
    IDishIngredientGradeProviderComposite& _grades;
};

class IDishModelBuilder {
public:
    virtual ~IDishModelBuilder() = default;
    /// What an appliance begins with when it takes something out: still nothing, but at the right place of its recipe.
    /// None for an appliance that has no such thing to give.
    virtual std::optional<DishModel> CreateDefaultDishModelForDishware(KitchenDishware dishware) = 0;
    /// Without its portions and the parts that orders know.
    virtual DishModel CloneDish(const DishModel& original) = 0;
    /// Those of all appliances.
    virtual std::vector<DishModel> GetDishModels() = 0;
};

class DishModelBuilder final : public IDishModelBuilder {
public:
    DishModelBuilder(IDishModelFactory& factory, IKitchenCoreModelsInformer& informer)
        : _factory(factory), _informer(informer) {}
    std::optional<DishModel> CreateDefaultDishModelForDishware(KitchenDishware dishware) override;
    DishModel CloneDish(const DishModel& original) override;
    std::vector<DishModel> GetDishModels() override;

private:
    IDishModelFactory& _factory;
    IKitchenCoreModelsInformer& _informer;
};
