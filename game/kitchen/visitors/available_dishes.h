// What visitors can order in this level: every dish that the player's appliances make, with what it is worth and how
// often somebody wants it.
#pragma once
#include "game/kitchen/dishes/ingredient_grades.h"
#include "game/kitchen/visitors/dish_order_model.h"

class IDishPriceVisitorProvider;
class IDishVariantsProvider;
class IDishWeightVisitor;

class IDishAvailableForOrderStateProvider : public virtual IDishIngredientData {
public:
    /// Whether the player's appliances make all of these.
    virtual bool DishAvailableForOrder(const IngredientList& dishChain) = 0;
};

class DishAvailableForOrderStateProvider final : public BaseDishIngredientData,
                                                 public IDishAvailableForOrderStateProvider {
public:
    using BaseDishIngredientData::BaseDishIngredientData;
    bool DishAvailableForOrder(const IngredientList& dishChain) override;

protected:
    void AddData(const Product& product) override { UserCommandGrade[product.Ingredient] = 0; }
};

class IAvailableForOrderDishesProvider {
public:
    virtual ~IAvailableForOrderDishesProvider() = default;
    virtual std::vector<DishOrderModel> GetAvailableForOrderDishes() = 0;
};

class AvailableForOrderDishesProvider final : public IAvailableForOrderDishesProvider {
public:
    AvailableForOrderDishesProvider(IDishVariantsProvider& variants, IDishPriceVisitorProvider& prices,
                                    IDishWeightVisitor& weights)
        : _variants(variants), _prices(prices), _weights(weights) {}
    std::vector<DishOrderModel> GetAvailableForOrderDishes() override;

private:
    void SetDishesPrice(DishOrderGroups& groups);
    static void ValidateDishesByPrice(DishOrderGroups& groups);

    IDishVariantsProvider& _variants;
    IDishPriceVisitorProvider& _prices;
    IDishWeightVisitor& _weights;
};
