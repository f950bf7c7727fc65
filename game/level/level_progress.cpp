#include "game/level/level_progress.h"

#include "game/content/config/main_config.h"
#include "game/level/kitchen_models.h"
#include "game/storage/user_data.h"

DistrictLevelProgressModel& DistrictLevelProgressProvider::GetUserProgress(DistrictType districtType) {
    std::unique_ptr<DistrictLevelProgressModel>& progress = _progress[districtType];
    if (!progress) progress = _table.GetProgress(districtType);
    if (!progress) {
        progress = std::make_unique<DistrictLevelProgressModel>();
        progress->District = districtType;
        progress->MaxAvailableLevel = 1;
        progress->MaxAvailableKitchen = static_cast<int>(KitchenNameType::Pancakes);
    }
    return *progress;
}

DistrictType ProgressProvider::CurrentDistrict() const { return _userData.CurrentDistrict(); }

int ProgressProvider::MaxAvailableLevel() const {
    return _districtProgress.GetUserProgress(CurrentDistrict()).MaxAvailableLevel;
}

KitchenNameType ProgressProvider::MaxAvailableKitchen() const {
    return _mainConfig.CityLoadCheatModeEnabled ? _mainConfig.CityLoadCheatModeKitchen
                                                : _levels.GetKitchenByLevelNumber(MaxAvailableLevel());
}
