#include "game/level/boosters/booster_config.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"
#include "game/content/config/kitchen_level_model.h"

#include <algorithm>

DESCRIBED(BoosterConfigAsset)

static const AssetKind<BoosterConfigAsset> boosters("config/boosters");

const BoosterConfig* BoosterConfigDecorator::GetConfig(KitchenBoosterType type) const {
    for (const BoosterConfig& config : _configs)
        if (config.Type == type) return &config;
    return nullptr;
}

std::optional<KitchenBoosterType> BoosterConfigDecorator::FindRecommendedBooster(const KitchenLevelModel& level) const {
    auto isRecommendable = [](const BoosterConfig& booster) {
        return booster.RecomendedLoseCondition != LoseCondition::None || !booster.RecomendedGoals.empty();
    };
    for (const BoosterConfig& booster : _configs)
        if (isRecommendable(booster))
            for (LoseCondition condition : ValuesIn(level.Conditions))
                if (Has(booster.RecomendedLoseCondition, condition)) return booster.Type;
    for (const BoosterConfig& booster : _configs)
        for (GoalType goal : booster.RecomendedGoals)
            if (goal == level.PrimaryGoal || goal == level.SecondaryGoal) return booster.Type;
    return {};
}
