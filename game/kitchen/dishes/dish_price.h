// What a dish is worth. That depends on the goal of the level: where money wins it, each appliance earns its part.
#pragma once
#include "game/kitchen/dishes/ingredient_grades.h"
#include "game/names/level_types.h"

#include <map>

struct DishOrderModel;
struct KitchenLevelModel;

class IDishPriceVisitor : public virtual IDishIngredientData {
public:
    virtual ::GoalType GoalType() const = 0;
    /// Adds to what the dish is worth already.
    virtual void CalculatePrice(DishOrderModel& dishOrder) = 0;
};

class DishPriceVisitor final : public BaseDishIngredientData, public IDishPriceVisitor {
public:
    using BaseDishIngredientData::BaseDishIngredientData;
    ::GoalType GoalType() const override { return ::GoalType::Money; }
    void CalculatePrice(DishOrderModel& dishOrder) override;

protected:
    void AddData(const Product& product) override;

private:
    int RecommendedReward(const Product& product) const;
    void AddReward(DishOrderModel& dishOrder, KitchenIngredient ingredient) const;
};

/// Where likes or dishes win the level, all dishes cost the same.
class BaseFixedDishProvider : public IDishPriceVisitor {
public:
    explicit BaseFixedDishProvider(IKitchenCoreModelsInformer& informer) : _informer(informer) {}
    void Initialize() override {}
    void CalculatePrice(DishOrderModel& dishOrder) override;

protected:
    virtual int Cost(const KitchenLevelModel& level) const = 0;

private:
    IKitchenCoreModelsInformer& _informer;
};

class FixedDishPriceProvider final : public BaseFixedDishProvider {
public:
    using BaseFixedDishProvider::BaseFixedDishProvider;
    ::GoalType GoalType() const override { return ::GoalType::Dishes; }

protected:
    int Cost(const KitchenLevelModel& level) const override;
};

class LikePriceProvider final : public BaseFixedDishProvider {
public:
    using BaseFixedDishProvider::BaseFixedDishProvider;
    ::GoalType GoalType() const override { return ::GoalType::Likes; }

protected:
    int Cost(const KitchenLevelModel& level) const override;
};

class IDishPriceVisitorProvider {
public:
    virtual ~IDishPriceVisitorProvider() = default;
    /// For the goal of the level. Null, and a line in the log, when there is none.
    virtual IDishPriceVisitor* Get() = 0;
};

class DishPriceVisitorProvider final : public IDishPriceVisitorProvider {
public:
    DishPriceVisitorProvider(IKitchenCoreModelsInformer& informer, const std::vector<IDishPriceVisitor*>& visitors);
    IDishPriceVisitor* Get() override;

private:
    IKitchenCoreModelsInformer& _informer;
    std::map<GoalType, IDishPriceVisitor*> _visitors;
};
