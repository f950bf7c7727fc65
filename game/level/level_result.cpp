#include "game/level/level_result.h"

#include "engine/base/describe.h"

DESCRIBED(LevelResultModel)
