/*
 * Builds tables of grades from the cooking rules of the current kitchen and answers questions
 * about whole dishes from them. The base class walks the rules and hands each product to AddData,
 * where each provider picks the command types it cares about. The source and cooking providers
 * store the grade of the command itself, while the spoiled one records what was made of what and
 * works out its grades after the walk. It reads the source provider for this, so that one must be
 * initialized first. The composite only combines the three.
 */
#include "game/kitchen/dishes/ingredient_grades.h"

#include "engine/base/text.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/log/logger.h"

#include <algorithm>
#include <stdexcept>

namespace {

// A missing entry and a stored 0 look the same here; HasIngredient tells them apart.
int GradeIn(const IngredientGrades& grades, KitchenIngredient ingredient) {
    const int* grade = grades.Find(ingredient);
    return grade ? *grade : 0;
}

/// Those that are there already stay.
void Merge(IngredientGrades& grades, const IngredientGrades& more) {
    for (const auto& [ingredient, grade] : more)
        if (!grades.Contains(ingredient)) grades[ingredient] = grade;
}

IngredientList WithoutNothing(IngredientList ingredients) {
    std::erase(ingredients, KitchenIngredient::NOTHING);
    return ingredients;
}

IngredientList KeysOf(const IngredientGrades& grades) {
    IngredientList keys;
    for (const auto& [ingredient, grade] : grades) keys.push_back(ingredient);
    return keys;
}

} // namespace

// ---- The walk over all rules

void BaseDishIngredientData::Initialize() {
    // Without a current kitchen the tables simply stay empty, and lookups give 0.
    const KitchenCookingModel* kitchen = _informer.CurrentKitchenModel();
    if (!kitchen) return;
    for (const auto& [dishware, appliance] : kitchen->Dishware)
        for (const DishwareCommandModel& command : appliance.Commands) {
            // AddGrade reads CurrentQualityGrade without a check and relies on this line.
            if (!command.CurrentQualityGrade) continue;
            for (const DishwareCookingRule& rule : command.CurrentQualityGrade->OutRules) {
                // Both lists are read with the same index below, so a rule with lists of unequal
                // length is left out.
                if (rule.Ingredients.size() != rule.Operation.size()) continue;
                // Each step is paired with the next: a rule [[raw], [done]] that starts with
                // Replace gives the product done, made of [raw]. Writing i + 1 on the left keeps
                // an empty rule from wrapping size() - 1 around to a huge number.
                for (size_t i = 0; i + 1 < rule.Ingredients.size(); i++) {
                    if (rule.Operation[i] != CookingRuleOperation::Replace) continue;
                    // A Product names exactly one result, so a step that leads to none or to
                    // several is logged and skipped, and the walk goes on.
                    if (rule.Ingredients[i + 1].size() == 1)
                        AddData({rule.Ingredients[i + 1].front(), rule.Ingredients[i], appliance, command});
                    else
                        Logger::LogError(Format("Replaced ingredients count != 1. Dishware {0}", dishware));
                }
            }
        }
}

int BaseDishIngredientData::GetRecommendedGrade(KitchenDishware dishware, DishwareCommandType commandType) const {
    const KitchenLevelModel* level = _informer.CurrentLevelModel();
    if (!level || !level->MetaData.RecommendedDishwareInfo) return 1;
    for (const DishwareDescriptor& recommended : *level->MetaData.RecommendedDishwareInfo)
        if (recommended.Dishware == dishware && recommended.CommandType == commandType) return recommended.Grade;
    return 0;
}

// ---- Grades of one kind of operation

int BaseDishIngredientGradeProvider::GetGrade(KitchenIngredient ingredient) const {
    return GradeIn(UserCommandGrade, ingredient);
}

int BaseDishIngredientGradeProvider::GetRecommendedGrade(KitchenIngredient ingredient) const {
    return std::max(GradeIn(RecommendedCommandGrade, ingredient), GradeIn(UserCommandGrade, ingredient));
}

IngredientGrades BaseDishIngredientGradeProvider::GetIngredientGrades(const IngredientList& ingredients) const {
    IngredientGrades grades;
    for (KitchenIngredient ingredient : ingredients)
        if (const int* grade = UserCommandGrade.Find(ingredient)) grades[ingredient] = *grade;
    return grades;
}

void BaseDishIngredientGradeProvider::AddGrade(const Product& product) {
    // When several rules make the same ingredient, the one walked last sets both grades.
    UserCommandGrade[product.Ingredient] = product.Command.CurrentQualityGrade->Grade;
    RecommendedCommandGrade[product.Ingredient] =
        GetRecommendedGrade(product.Appliance.Dishware, product.Command.CommandType);
}

void SourceIngredientGradeProvider::AddData(const Product& product) {
    if (product.Command.CommandType == DishwareCommandType::Source) AddGrade(product);
}

void SourceIngredientGradeProvider::AddReplacedIngredients(const std::vector<IngredientList>& chains) {
    // With the chain [A, B, C] and a grade of 2 for A, B and C become 2 as well, whatever they had
    // before. If A has no grade they get an entry of 0, so HasIngredient is then true for them. An
    // empty chain never enters the loop, so front() is not called on it. Call this after
    // Initialize, which fills in the grade of A.
    for (const IngredientList& chain : chains)
        for (size_t i = 1; i < chain.size(); i++) UserCommandGrade[chain[i]] = GetGrade(chain.front());
}

void CookingGradeProvider::AddData(const Product& product) {
    if (product.Command.CommandType != DishwareCommandType::Cooking) return;
    // Looks for a cooking rule of the same appliance that takes this product in again. If raw
    // becomes half and half becomes done, half is found as an input and gets no grade, while done
    // is not found and gets one. A step that replaces it with an empty list does not count as more
    // cooking.
    for (const DishwareCommandModel& command : product.Appliance.Commands) {
        if (command.CommandType != DishwareCommandType::Cooking || !command.CurrentQualityGrade) continue;
        for (const DishwareCookingRule& rule : command.CurrentQualityGrade->OutRules) {
            if (rule.Ingredients.size() != rule.Operation.size()) continue;
            for (size_t i = 0; i + 1 < rule.Ingredients.size(); i++)
                if (rule.Operation[i] == CookingRuleOperation::Replace &&
                    Contains(rule.Ingredients[i], product.Ingredient) && !rule.Ingredients[i + 1].empty())
                    return; // it is cooked once more
        }
    }
    AddGrade(product);
}

// ---- What has burnt

void SpoiledIngredientGradeProvider::AddData(const Product& product) {
    DishwareCommandType type = product.Command.CommandType;
    // NOTHING is no real origin, so a product made only of it gets no entry in the tables below.
    IngredientList madeOf = WithoutNothing(product.MadeOf);
    if (type == DishwareCommandType::Spoiling) {
        for (KitchenIngredient ingredient : madeOf) _normalIngredientToSpoiled[ingredient] = product.Ingredient;
        _spoiledIngredients.push_back(product.Ingredient);
    }
    if ((type == DishwareCommandType::Spoiling || type == DishwareCommandType::Cooking) && !madeOf.empty()) {
        // Origins from all rules add up here, so a product that can be made in two ways is traced
        // back through both.
        IngredientList& all = _replacedIngredients[product.Ingredient];
        all.insert(all.end(), madeOf.begin(), madeOf.end());
    }
}

void SpoiledIngredientGradeProvider::Initialize() {
    // The walk must be complete before origins are followed, because a spoiled product may be met
    // before the rule that cooks what it was made of.
    BaseDishIngredientGradeProvider::Initialize();
    for (KitchenIngredient spoiled : _spoiledIngredients) {
        IngredientList origins;
        CollectOrigins(spoiled, origins);
        int grade = 0;
        // If burnt is made of done and done of raw, the origins are burnt, done and raw. With
        // source grades of 0, 0 and 2 the result is 2.
        for (KitchenIngredient ingredient : origins) grade = std::max(grade, _sourceGrades.GetGrade(ingredient));
        _spoiledIngredientGrade[spoiled] = grade;
    }
}

void SpoiledIngredientGradeProvider::CollectOrigins(KitchenIngredient ingredient, IngredientList& collected) const {
    // The list of what has been collected also guards the recursion: without this check, rules
    // that lead back to their own start would never end.
    if (Contains(collected, ingredient))
        throw std::runtime_error(Format("Find circular replacing ingredient {0}!", ingredient));
    collected.push_back(ingredient);
    if (const IngredientList* madeOf = _replacedIngredients.Find(ingredient))
        for (KitchenIngredient origin : *madeOf) CollectOrigins(origin, collected);
}

int SpoiledIngredientGradeProvider::GetGrade(KitchenIngredient ingredient) const {
    // Asked with the normal ingredient, not the spoiled one; what has no spoiled form gives 0.
    const KitchenIngredient* spoiled = _normalIngredientToSpoiled.Find(ingredient);
    return spoiled ? GradeIn(_spoiledIngredientGrade, *spoiled) : 0;
}

IngredientGrades SpoiledIngredientGradeProvider::GetIngredientGrades(const IngredientList& ingredients) const {
    IngredientGrades grades;
    for (KitchenIngredient ingredient : ingredients) {
        const KitchenIngredient* spoiled = _normalIngredientToSpoiled.Find(ingredient);
        const int* grade = spoiled ? _spoiledIngredientGrade.Find(*spoiled) : nullptr;
        // A grade is found only where there is a spoiled form, so this one test covers both
        // pointers.
        if (grade) grades[*spoiled] = *grade;
    }
    return grades;
}

// ---- Whole dishes

IngredientGrades DishIngredientGradeProviderComposite::GradesOfParts(const PartLists& subIngredients) const {
    IngredientGrades grades;
    for (const auto& [ingredient, parts] : subIngredients) {
        int best = 0;
        for (KitchenIngredient part : parts) {
            int grade = _source.GetGrade(part);
            best = std::max(best, grade);
            // The source grade goes first, and the cooking grade fills in where that is 0. Only
            // source grades count towards the best.
            grades[part] = grade != 0 ? grade : _cooking.GetGrade(part);
        }
        // The last part stands for the best source grade of its list: parts [A, B] with source
        // grades 3 and 1 end as A = 3 and B = 3.
        if (!parts.empty()) grades[parts.back()] = best;
    }
    return grades;
}

IngredientGrades DishIngredientGradeProviderComposite::GetIngredientsGrades(const IngredientList& mainIngredients,
                                                                            const PartLists& subIngredients) const {
    IngredientGrades ofParts = GradesOfParts(subIngredients);
    IngredientGrades grades;
    for (KitchenIngredient ingredient : mainIngredients) {
        // A grade found among the parts wins over the providers' own, so an ingredient that is
        // also the last part of a list keeps the best grade worked out there.
        if (const int* grade = ofParts.Find(ingredient))
            grades[ingredient] = *grade;
        else
            grades[ingredient] =
                _source.HasIngredient(ingredient) ? _source.GetGrade(ingredient) : _cooking.GetGrade(ingredient);
    }
    Merge(grades, ofParts);

    // This runs after the parts are merged in, so that their spoiled forms are found too. The
    // results are keyed by spoiled form, and merging them last leaves grades already set
    // untouched.
    IngredientGrades spoiled = _spoiled.GetIngredientGrades(KeysOf(grades));
    for (const auto& [ingredient, parts] : subIngredients) Merge(spoiled, _spoiled.GetIngredientGrades(parts));
    Merge(grades, spoiled);
    return grades;
}

IngredientGrades DishIngredientGradeProviderComposite::CookedIngredientGrades(const PartLists& subRecipes) const {
    IngredientGrades grades;
    for (const auto& [ingredient, parts] : subRecipes)
        for (KitchenIngredient part : parts)
            if (int grade = _cooking.GetGrade(part)) grades[part] = grade;
    return grades;
}
