#include "game/kitchen/dishes/dish_model.h"

#include "engine/base/text.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/content/config/what_is_played.h"
#include "game/kitchen/dishes/ingredient_grades.h"

#include <stdexcept>

namespace {

template <class Node>
const Node* FindBeginning(const std::vector<Node>& nodes, KitchenIngredient ingredient) {
    for (const Node& node : nodes)
        if (node.Ingredient == ingredient && !node.HasInputPrevNode) return &node;
    return nullptr;
}

} // namespace

DishModel DishModelFactory::CreateDishModel(const RecipeGraphData* recipe) {
    DishModel dish;
    dish.Recipe = recipe;
    if (!recipe) return dish;
    IngredientList all;
    for (const IngredientList& chain : _chains.CreateChains(recipe))
        for (KitchenIngredient ingredient : chain)
            if (!Contains(all, ingredient)) all.push_back(ingredient);
    const PartLists& parts = _chains.GetSubRecipeIngredients(recipe);
    dish.IngredientGrade = _grades.GetIngredientsGrades(all, parts);
    dish.CookedIngredientGrade = _grades.CookedIngredientGrades(parts);
    return dish;
}

std::optional<DishModel> DishModelBuilder::CreateDefaultDishModelForDishware(KitchenDishware dishware) {
    const KitchenCookingModel* kitchen = _informer.CurrentKitchenModel();
    const KitchenDishwareModel* appliance = kitchen ? kitchen->Dishware.Find(dishware) : nullptr;
    const DishwareCommandModel* source = appliance ? appliance->FindCommand(DishwareCommandType::Source) : nullptr;
    if (!source) return {};
    KitchenIngredient product =
        source->CurrentQualityGrade ? source->CurrentQualityGrade->Product() : KitchenIngredient::NOTHING;
    if (product == KitchenIngredient::NOTHING)
        throw std::runtime_error(Format("Для посуды {0} {1} неккоректное правило", dishware, source->CommandType));

    for (const auto& [first, recipe] : kitchen->Recipes) {
        const BaseIngredientNodeData* node = FindBeginning(recipe.MainIngredients, product);
        if (!node) node = FindBeginning(recipe.SubRecipesIngredients, product);
        if (!node) continue;
        DishModel dish = _factory.CreateDishModel(&recipe);
        dish.CurrentRecipeNode = node;
        return dish;
    }
    return _factory.CreateDishModel(nullptr);
}

DishModel DishModelBuilder::CloneDish(const DishModel& original) {
    DishModel dish = original;
    dish.SubRecipeIngredients.Clear();
    dish.PortionsCount = 0;
    return dish;
}

std::vector<DishModel> DishModelBuilder::GetDishModels() {
    std::vector<DishModel> dishes;
    const KitchenCookingModel* kitchen = _informer.CurrentKitchenModel();
    if (!kitchen) return dishes;
    for (const auto& [dishware, appliance] : kitchen->Dishware)
        if (auto dish = CreateDefaultDishModelForDishware(dishware)) dishes.push_back(std::move(*dish));
    return dishes;
}
