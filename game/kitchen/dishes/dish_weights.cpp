#include "game/kitchen/dishes/dish_weights.h"

#include "engine/base/text.h"
#include "game/frame/log/logger.h"
#include "game/kitchen/dishes/ingredient_grades.h"

#include <algorithm>

int DishGradeVisitor::GetAmountGrade(const DishModel& dish) const {
    int sum = 0;
    for (KitchenIngredient ingredient : dish.Ingredients) {
        sum += _grades.GetCookingRecommendedGrade(ingredient);
        const IngredientList* parts = dish.SubRecipeIngredients.Find(ingredient);
        if (!parts) {
            sum += _grades.GetSourceRecommendedGrade(ingredient);
            continue;
        }
        for (size_t i = 0; i + 1 < parts->size(); i++) {
            int cooked = _grades.GetCookingRecommendedGrade((*parts)[i]);
            sum += cooked >= 1 ? cooked : _grades.GetSourceRecommendedGrade((*parts)[i]);
        }
    }
    return sum;
}

void DishGradeVisitor::CalculateDishGrade(std::vector<DishOrderModel>& dishOrders) {
    for (size_t i = dishOrders.size(); i-- > 0;) {
        DishOrderModel& order = dishOrders[i];
        order.GradesAmount = order.DishModel ? GetAmountGrade(*order.DishModel) : 0;
        if (order.GradesAmount != 0) continue;
        Logger::Log(Format("Dish {0} have expected {1} price and {2} weight and will be removed.",
                           order.DishModel ? NamesOf(order.DishModel->Ingredients) : "", order.ExpectedPriceAmount,
                           order.Weight));
        dishOrders.erase(dishOrders.begin() + static_cast<std::ptrdiff_t>(i));
    }
}

IngredientGrades DishGradeVisitor::GetGroupTotalGrades(const DishOrderGroups& groups) {
    IngredientGrades totals;
    for (const auto& [base, orders] : groups) {
        int& total = totals[base];
        for (const DishOrderModel& order : orders) total += order.GradesAmount;
    }
    return totals;
}

void DishGradeVisitor::AddGradesOf(const DishModel& dish, IngredientGrades& grades) const {
    for (KitchenIngredient ingredient : dish.Ingredients) {
        int source = _grades.GetSourceRecommendedGrade(ingredient);
        int grade = source >= 1 ? source : _grades.GetCookingRecommendedGrade(ingredient);
        const IngredientList* parts = dish.SubRecipeIngredients.Find(ingredient);
        if (!parts) {
            if (!grades.Contains(ingredient)) grades[ingredient] = grade;
        } else if (grade != 0) {
            for (KitchenIngredient part : *parts) // all of them with the grade of what is made of them
                if (!grades.Contains(part)) grades[part] = grade;
        }
    }
}

OrderedMap<KitchenIngredient, float> DishGradeVisitor::GetGroupAverageGrade(const DishOrderGroups& groups) {
    OrderedMap<KitchenIngredient, float> averages;
    for (const auto& [base, orders] : groups) {
        IngredientGrades grades;
        for (const DishOrderModel& order : orders)
            if (order.DishModel) AddGradesOf(*order.DishModel, grades);
        int sum = 0;
        for (const auto& [ingredient, grade] : grades) sum += grade;
        averages[base] = grades.IsEmpty() ? 0 : static_cast<float>(sum) / static_cast<float>(grades.Count());
    }
    return averages;
}

void DishWeightVisitor::CalculateDishWeight(DishOrderGroups& groups) {
    for (auto& [base, orders] : groups) _gradeVisitor.CalculateDishGrade(orders);
    if (std::all_of(groups.begin(), groups.end(), [](const auto& group) { return group.second.empty(); })) return;

    IngredientGrades totals = _gradeVisitor.GetGroupTotalGrades(groups);
    OrderedMap<KitchenIngredient, float> averages = _gradeVisitor.GetGroupAverageGrade(groups);
    float sumOfAverages = 0;
    for (const auto& [base, average] : averages) sumOfAverages += average;

    for (auto& [base, orders] : groups) {
        auto total = static_cast<float>(totals.At(base));
        for (DishOrderModel& order : orders) {
            if (!order.DishModel || !order.DishModel->CurrentRecipeNode) continue;
            KitchenIngredient key = order.DishModel->CurrentRecipeNode->Ingredient;
            const float* average = averages.Find(key);
            order.WeightDishInGroup =
                total != 0 && totals.Contains(key) ? static_cast<float>(order.GradesAmount) / total : 0;
            order.WeightGroup = sumOfAverages != 0 && average ? *average / sumOfAverages : 0;
            order.Weight = order.WeightDishInGroup * order.WeightGroup;
        }
    }
}
