#include "game/storage/tables/level_progress_tables.h"

#include "engine/base/describe.h"

DESCRIBED(DistrictLevelProgressModel)
DESCRIBED(LevelStatisticsProgressModel)
DESCRIBED(UsedBoostersDataModel)
