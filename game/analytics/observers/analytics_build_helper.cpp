#include "game/analytics/observers/analytics_build_helper.h"

#include "engine/base/join.h"
#include "engine/base/text.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/log/logger.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_parameters.h"
#include "game/level/level_progress.h"
#include "game/level/stage_progress.h"
#include "game/names/booster_names.h"

#include <stdexcept>

// ---- Words

std::string AnalyticsBuildHelper::GetLevelName(KitchenNameType kitchen, int level) {
    return Format("{0}_{1}", kitchen, PadNumber(level, 4));
}

std::string AnalyticsBuildHelper::GetBoosterName(KitchenBoosterType type) {
    if (const BoosterNames* booster = BoosterNames::Find(type)) return std::string(booster->Alias);
    Logger::LogError(Format("Can't find alias for booster '{0}'", type));
    return NameOf(type);
}

std::string AnalyticsBuildHelper::GetBoosterNames(const std::vector<KitchenBoosterType>& types) {
    return Join(types, ",", GetBoosterName);
}

static std::string BuildReward(const ShopProduct& reward) {
    const BoosterNames* booster = BoosterNames::Find(reward.Type);
    std::string name = booster ? std::string(booster->Alias) : NameOf(reward.Type);
    switch (reward.ProductUnit) {
    case ShopProductUnit::Countable: return Format("{0} : {1}", name, reward.Count);
    case ShopProductUnit::Minutes: return Format("bb_{0}_{1} : 1", name, reward.Count);
    }
    throw std::out_of_range(Format("a reward has the unknown unit {0}", reward.ProductUnit));
}

std::string AnalyticsBuildHelper::BuildRewards(const std::vector<ShopProduct>& rewards) {
    return Join(rewards, ",", BuildReward);
}

std::string AnalyticsBuildHelper::GetAnalyticLevelType(LevelType levelType) {
    switch (levelType) {
    case LevelType::None: return "story";
    case LevelType::Proof: return "proof";
    case LevelType::Alternative: return "altrenative";
    }
    throw std::out_of_range(Format("levelType is {0}", levelType));
}

// ---- Certain levels

std::string AnalyticsLevelNames::GetLevelName() {
    const KitchenLevelModel* level = _coreModelsInformer.CurrentLevelModel();
    if (!level) return NameOf(nullptr);
    return AnalyticsBuildHelper::GetLevelName(level->Kitchen,
                                              _coreModelsInformer.LevelParametersProvider().LevelNumberId());
}

std::string AnalyticsLevelNames::GetLastPlayedLevelName() { return NameOf(_stageProgress.LastPlayedLevelStatistics()); }
std::string AnalyticsLevelNames::GetLastWonLevelName() { return NameOf(_stageProgress.LastWonLevelStatistics()); }

std::string AnalyticsLevelNames::GetHighestOpenLevelName() {
    return AnalyticsBuildHelper::GetLevelName(_progress.MaxAvailableKitchen(), _progress.MaxAvailableLevel());
}

std::string AnalyticsLevelNames::NameOf(const LevelStatisticsProgressModel* level) {
    if (!level) return AnalyticsBuildHelper::GetLevelName(KitchenNameType::Pancakes, 0);
    return AnalyticsBuildHelper::GetLevelName(_levels.GetKitchenByLevelNumber(level->LevelNumber), level->LevelNumber);
}
