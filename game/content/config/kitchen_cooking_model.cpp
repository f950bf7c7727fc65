#include "game/content/config/kitchen_cooking_model.h"

#include "engine/base/describe.h"

DESCRIBED(KitchenCookingModel)

KitchenIngredient DishwareQualityCommandGradeModel::Product() const {
    for (const DishwareCookingRule& rule : OutRules) {
        if (rule.Ingredients.size() != rule.Operation.size()) break;
        for (size_t i = 0; i + 1 < rule.Ingredients.size(); i++)
            if (rule.Operation[i] == CookingRuleOperation::Replace && rule.Ingredients[i + 1].size() == 1)
                return rule.Ingredients[i + 1].front();
    }
    return KitchenIngredient::NOTHING;
}
