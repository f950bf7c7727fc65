#include "game/storage/tables/level_content_tables.h"

#include "engine/base/describe.h"

DESCRIBED(KitchenLevelDatabaseModel)
DESCRIBED(AlternativeKitchenLevelDatabaseModel)
DESCRIBED(ProofKitchenLevelDatabaseModel)
DESCRIBED(KitchenCookingDatabaseModel)
