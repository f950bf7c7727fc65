#include "game/level/level_goals.h"

#include "engine/base/numbers.h"

#include <cmath>

namespace {

float WantedMoney(const KitchenLevelModel& level) { return level.Coefficient * static_cast<float>(level.MoneyAmount); }

/// Without one everybody wants one dish.
float DensityOf(const KitchenLevelModel& level) { return level.Density > 0 ? level.Density : 1; }

/// How often the cost is in the money; never for something that costs nothing.
float Times(float money, const std::optional<int>& cost) {
    return cost.value_or(0) == 0 ? 0 : money / static_cast<float>(*cost);
}

} // namespace

int LevelGoalProviderComposite::GetTargetMoneyCount(const KitchenLevelModel& level) {
    float money = WantedMoney(level);
    switch (level.PrimaryGoal) {
    case GoalType::Money: return Truncate(RoundHalfToEven(money));
    case GoalType::Likes: {
        double likes = std::floor(Times(money, level.LikeCost));
        return Truncate(level.LikeCost.value_or(0) * RoundHalfToEven(static_cast<double>(DensityOf(level)) * likes));
    }
    case GoalType::Dishes:
        return Truncate(level.DishCost.value_or(0) * std::ceil(static_cast<double>(Times(money, level.DishCost))));
    }
    return 0;
}

int LevelGoalProviderComposite::GetMinRequiredLevelGoalValue(const KitchenLevelModel& level) {
    auto money = static_cast<float>(level.MoneyAmount);
    switch (level.PrimaryGoal) {
    case GoalType::Money: return Truncate(RoundHalfToEven(WantedMoney(level)));
    case GoalType::Likes: return Truncate(std::floor(Times(money, level.LikeCost)));
    case GoalType::Dishes: return Truncate(std::floor(Times(money, level.DishCost)));
    }
    return 0;
}

int LevelGoalProviderComposite::GetOrdersCount(const KitchenLevelModel& level, int dishesCount) {
    if (level.PrimaryGoal == GoalType::Likes) return Truncate(std::ceil(Times(WantedMoney(level), level.LikeCost)));
    return Truncate(std::ceil(static_cast<float>(dishesCount) / DensityOf(level)));
}
