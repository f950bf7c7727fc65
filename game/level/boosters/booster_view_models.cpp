#include "game/level/boosters/booster_view_models.h"

#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/endless_boosters.h"
#include "game/names/booster_names.h"

std::vector<BoosterViewDataModel> BoosterViewDataModelFactory::GetBoosters(const KitchenLevelModel* level) {
    std::vector<BoosterViewDataModel> models;
    if (!level) return models;
    std::optional<KitchenBoosterType> recommended = _configs.FindRecommendedBooster(*level);
    for (const BoosterNames& booster : BoosterNames::All()) {
        if (booster.Use != BoosterUse::Start) continue;
        KitchenBoosterType type = booster.Type;
        const BoosterConfig* config = _configs.GetConfig(type);
        models.push_back({.BoosterType = type,
                          .IsAvailable = _controller.IsBoosterAvailable(type),
                          .IsBoosterUsed = _controller.IsBoosterActive(type),
                          .IsRecommended = recommended == type,
                          .Count = _controller.GetBoosterCount(type),
                          .UnlockLevel = config ? config->UnlockLevel : 0,
                          .IsEndless = _endlessBoosters.Contains(type)});
    }
    return models;
}
