#include "game/storage/tables/tutorial_table.h"

#include "engine/base/describe.h"

DESCRIBED(CompletedTutorialModel)
