// How often each dish is ordered: the better the appliances that it needs, the more often. A dish that nobody can make
// well is not ordered at all.
#pragma once
#include "game/kitchen/visitors/dish_order_model.h"

class IDishGradeVisitor {
public:
    virtual ~IDishGradeVisitor() = default;
    /// Fills in the sums of the grades, and takes out dishes without any.
    virtual void CalculateDishGrade(std::vector<DishOrderModel>& dishOrders) = 0;
    /// Over all different ingredients of a group.
    virtual OrderedMap<KitchenIngredient, float> GetGroupAverageGrade(const DishOrderGroups& groups) = 0;
    virtual IngredientGrades GetGroupTotalGrades(const DishOrderGroups& groups) = 0;
};

class DishGradeVisitor final : public IDishGradeVisitor {
public:
    explicit DishGradeVisitor(IDishIngredientGradeProviderComposite& grades) : _grades(grades) {}
    void CalculateDishGrade(std::vector<DishOrderModel>& dishOrders) override;
    OrderedMap<KitchenIngredient, float> GetGroupAverageGrade(const DishOrderGroups& groups) override;
    IngredientGrades GetGroupTotalGrades(const DishOrderGroups& groups) override;

private:
    int GetAmountGrade(const DishModel& dish) const;
    void AddGradesOf(const DishModel& dish, IngredientGrades& grades) const;

    IDishIngredientGradeProviderComposite& _grades;
};

class IDishWeightVisitor {
public:
    virtual ~IDishWeightVisitor() = default;
    virtual void CalculateDishWeight(DishOrderGroups& groups) = 0;
};

class DishWeightVisitor final : public IDishWeightVisitor {
public:
    explicit DishWeightVisitor(IDishGradeVisitor& gradeVisitor) : _gradeVisitor(gradeVisitor) {}
    void CalculateDishWeight(DishOrderGroups& groups) override;

private:
    IDishGradeVisitor& _gradeVisitor;
};
