#include "game/kitchen/dishes/dish_view_grades.h"

#include "game/content/config/kitchen_cooking_model.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/log/logger.h"

#include <stdexcept>

namespace {

/// What a rule replaces first, and by what.
struct Replacement {
    IngredientList Replaced;
    KitchenIngredient Product;
};

std::optional<Replacement> FirstReplacement(const DishwareCookingRule& rule, const char* severalProducts) {
    Replacement first;
    for (size_t i = 0; i < rule.Operation.size() && i < rule.Ingredients.size(); i++) {
        first.Replaced.insert(first.Replaced.end(), rule.Ingredients[i].begin(), rule.Ingredients[i].end());
        if (rule.Operation[i] != CookingRuleOperation::Replace) continue;
        if (i + 1 == rule.Ingredients.size()) {
            Logger::LogError("A cooking rule replaces ingredients by nothing that it names: " +
                             NamesOf(first.Replaced));
            return {};
        }
        const IngredientList& products = rule.Ingredients[i + 1];
        if (products.empty()) return {};
        if (products.size() > 1) throw std::runtime_error(severalProducts);
        first.Product = products.front();
        return first;
    }
    return {};
}

} // namespace

void DishIngredientsGradeProvider::Initialize() {
    if (!_informer.CurrentKitchenModel()) return;
    FillSourcesGrade();
    FillOtherGrade(DishwareCommandType::Cooking);
    FillOtherGrade(DishwareCommandType::Spoiling);
}

void DishIngredientsGradeProvider::FillSourcesGrade() {
    for (const auto& [dishware, appliance] : _informer.CurrentKitchenModel()->Dishware)
        for (const DishwareCommandModel& command : appliance.Commands) {
            if (command.CommandType != DishwareCommandType::Source || !command.CurrentQualityGrade) continue;
            for (const DishwareCookingRule& rule : command.CurrentQualityGrade->OutRules)
                if (auto taken = FirstReplacement(rule, "Не может быть в Source больше одного ингредиента"))
                    _entries.push_back({{taken->Product}, command.CurrentQualityGrade->Grade});
        }
}

void DishIngredientsGradeProvider::FillOtherGrade(DishwareCommandType commandType) {
    // What an appliance needs may come from one that stands behind it, so those that fail are tried once more.
    std::vector<const DishwareCommandModel*> failed;
    for (const auto& [dishware, appliance] : _informer.CurrentKitchenModel()->Dishware)
        for (const DishwareCommandModel& command : appliance.Commands)
            if (command.CommandType == commandType && command.CurrentQualityGrade && !AddReplacedIngredient(command))
                failed.push_back(&command);
    for (const DishwareCommandModel* command : failed)
        if (!AddReplacedIngredient(*command)) Logger::LogError("Не смог добавить производный ингредиент");
}

bool DishIngredientsGradeProvider::AddReplacedIngredient(const DishwareCommandModel& command) {
    bool hasAll = true;
    for (const DishwareCookingRule& rule : command.CurrentQualityGrade->OutRules) {
        auto made = FirstReplacement(rule, "Не понимаю как считать грейд когда  заменяем сразу на два ингредиента");
        if (!made) continue;
        for (KitchenIngredient ingredient : made->Replaced) {
            size_t entry = Find(ingredient);
            if (entry == _entries.size())
                hasAll = false; // the player may own the appliance before all of its bowls
            else if (!Contains(_entries[entry].AllIngredients, made->Product))
                _entries[entry].AllIngredients.push_back(made->Product);
        }
    }
    return hasAll;
}

size_t DishIngredientsGradeProvider::Find(KitchenIngredient ingredient) const {
    size_t number = 0;
    while (number < _entries.size() && !Contains(_entries[number].AllIngredients, ingredient)) number++;
    return number;
}

int DishIngredientsGradeProvider::GetGrade(KitchenIngredient ingredient) const {
    size_t entry = Find(ingredient);
    return entry < _entries.size() ? _entries[entry].Grade : 0;
}
