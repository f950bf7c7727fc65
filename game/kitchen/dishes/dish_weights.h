// How often each dish is ordered: the better the appliances that it needs, the more often. A dish that nobody can make
// well is not ordered at all.
#pragma once
#include "game/kitchen/visitors/dish_order_model.h"

class DishGradeVisitor final {
public:
    explicit DishGradeVisitor(DishIngredientGradeProviderComposite& grades) : _grades(grades) {}
    /// Fills in the sums of the grades, and takes out dishes without any.
    void CalculateDishGrade(std::vector<DishOrderModel>& dishOrders);
    /// Over all different ingredients of a group.
    OrderedMap<KitchenIngredient, float> GetGroupAverageGrade(const DishOrderGroups& groups);
    IngredientGrades GetGroupTotalGrades(const DishOrderGroups& groups);

private:
    int GetAmountGrade(const DishModel& dish) const;
    void AddGradesOf(const DishModel& dish, IngredientGrades& grades) const;

    DishIngredientGradeProviderComposite& _grades;
};

class IDishWeightVisitor {
public:
    virtual ~IDishWeightVisitor() = default;
    virtual void CalculateDishWeight(DishOrderGroups& groups) = 0;
};

class DishWeightVisitor final : public IDishWeightVisitor {
public:
    explicit DishWeightVisitor(DishGradeVisitor& gradeVisitor) : _gradeVisitor(gradeVisitor) {}
    void CalculateDishWeight(DishOrderGroups& groups) override;

private:
    DishGradeVisitor& _gradeVisitor;
};
