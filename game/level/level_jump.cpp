#include "game/level/level_jump.h"

#include "engine/data/database.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_progress.h"

bool LevelJump::To(int number) const {
    if (number < 1 || number > Progress.MaxLevelInDistrict()) return false;
    Save.SaveTogether("the next level", [&] {
        DistrictLevelProgressModel& district = Districts.GetUserProgress(Progress.CurrentDistrict());
        district.MaxAvailableLevel = number - 1;
        district.MaxAvailableKitchen = static_cast<int>(Levels.GetKitchenByLevelNumber(number - 1));
        Districts.SaveProgress(district);
        Progress.UnlockNextLevel(); // with what opens there
    });
    return true;
}
