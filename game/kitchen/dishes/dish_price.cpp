#include "game/kitchen/dishes/dish_price.h"

#include "engine/base/text.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/log/logger.h"
#include "game/kitchen/visitors/dish_order_model.h"

#include <algorithm>
#include <stdexcept>

void DishPriceVisitor::AddData(const Product& product) {
    UserCommandGrade[product.Ingredient] = product.Command.CurrentQualityGrade->Reward;
    RecommendedCommandGrade[product.Ingredient] = RecommendedReward(product);
}

int DishPriceVisitor::RecommendedReward(const Product& product) const {
    const auto& grades = product.Command.QualitativeGrades;
    int grade = GetRecommendedGrade(product.Appliance.Dishware, product.Command.CommandType);
    if (grade < 1 || grades.empty()) return 0;
    return grades[std::min(static_cast<size_t>(grade), grades.size()) - 1].Reward;
}

void DishPriceVisitor::AddReward(DishOrderModel& dishOrder, KitchenIngredient ingredient) const {
    const int* reward = UserCommandGrade.Find(ingredient);
    if (!reward) return;
    dishOrder.PriceAmount += *reward;
    dishOrder.ExpectedPriceAmount += std::max(*reward, RecommendedCommandGrade.At(ingredient));
}

void DishPriceVisitor::CalculatePrice(DishOrderModel& dishOrder) {
    if (!dishOrder.DishModel) return;
    for (KitchenIngredient ingredient : dishOrder.DishModel->Ingredients) {
        // The parts end with the ingredient itself, so what is cooked is paid twice.
        if (const IngredientList* parts = dishOrder.DishModel->SubRecipeIngredients.Find(ingredient))
            for (KitchenIngredient part : *parts) AddReward(dishOrder, part);
        AddReward(dishOrder, ingredient);
    }
}

void BaseFixedDishProvider::CalculatePrice(DishOrderModel& dishOrder) {
    const KitchenLevelModel* level = _informer.CurrentLevelModel();
    dishOrder.PriceAmount = dishOrder.ExpectedPriceAmount = level ? Cost(*level) : 0;
}

int FixedDishPriceProvider::Cost(const KitchenLevelModel& level) const { return level.DishCost.value_or(0); }
int LikePriceProvider::Cost(const KitchenLevelModel& level) const { return level.LikeCost.value_or(0); }

DishPriceVisitorProvider::DishPriceVisitorProvider(IKitchenCoreModelsInformer& informer,
                                                   const std::vector<IDishPriceVisitor*>& visitors)
    : _informer(informer) {
    for (IDishPriceVisitor* visitor : visitors)
        if (!_visitors.emplace(visitor->GoalType(), visitor).second)
            throw std::logic_error(Format("two price visitors for the goal {0}", visitor->GoalType()));
}

IDishPriceVisitor* DishPriceVisitorProvider::Get() {
    const KitchenLevelModel* level = _informer.CurrentLevelModel();
    if (!level) return nullptr;
    auto found = _visitors.find(level->PrimaryGoal);
    if (found != _visitors.end()) return found->second;
    Logger::LogError(Format("Can't find dishPriceVisitor by goal:{0}", level->PrimaryGoal));
    return nullptr;
}
