#include "game/storage/tables/level_event_tables.h"

#include "engine/base/describe.h"

DESCRIBED(LevelEventModel)
DESCRIBED(FinishedLevelEventModel)
