// Everything that a level asks for follows from one amount of money: what its orders are worth together, how many
// likes or dishes win it, and how many visitors come.
#pragma once
#include "game/level/level_parameters.h"

class LevelGoalProviderComposite final : public ILevelGoalProviderComposite {
public:
    int GetTargetMoneyCount(const KitchenLevelModel& level) override;
    int GetMinRequiredLevelGoalValue(const KitchenLevelModel& level) override;
    int GetOrdersCount(const KitchenLevelModel& level, int dishesCount) override;
};
