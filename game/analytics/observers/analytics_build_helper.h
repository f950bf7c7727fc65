// The words in which analytics reads levels, boosters and rewards. It compares them with those of earlier releases:
// they stay as they are, misspelt ones too.
#pragma once
#include "game/analytics/analytics_level_names.h"
#include "game/names/kitchen_booster_type.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/level_types.h"
#include "game/names/shop_product.h"

#include <vector>

class IKitchenCoreModelsInformer;
class IKitchenLevelModelProvider;
class IProgressProvider;
class IStageProgressProvider;
struct LevelStatisticsProgressModel;

struct AnalyticsBuildHelper {
    /// "Burgers_0007"
    static std::string GetLevelName(KitchenNameType kitchen, int level);
    static std::string GetBoosterName(KitchenBoosterType type);
    /// "MasterCheef,+3 visitors"
    static std::string GetBoosterNames(const std::vector<KitchenBoosterType>& types);
    /// "Gem : 10,bb_MasterCheef_30 : 1"
    static std::string BuildRewards(const std::vector<ShopProduct>& rewards);
    static std::string GetAnalyticLevelType(LevelType levelType);
};

class AnalyticsLevelNames final : public IAnalyticsLevelNames {
public:
    AnalyticsLevelNames(IKitchenCoreModelsInformer& coreModelsInformer, IStageProgressProvider& stageProgress,
                        IKitchenLevelModelProvider& levels, IProgressProvider& progress)
        : _coreModelsInformer(coreModelsInformer),
          _stageProgress(stageProgress),
          _levels(levels),
          _progress(progress) {}
    std::string GetLevelName() override;
    std::string GetLastPlayedLevelName() override;
    std::string GetLastWonLevelName() override;
    std::string GetHighestOpenLevelName() override;

private:
    std::string NameOf(const LevelStatisticsProgressModel* level);

    IKitchenCoreModelsInformer& _coreModelsInformer;
    IStageProgressProvider& _stageProgress;
    IKitchenLevelModelProvider& _levels;
    IProgressProvider& _progress;
};
