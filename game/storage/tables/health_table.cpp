#include "game/storage/tables/health_table.h"

#include "engine/base/describe.h"

DESCRIBED(UserHealthPointDataModel)
