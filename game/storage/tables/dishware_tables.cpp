#include "game/storage/tables/dishware_tables.h"

#include "engine/base/describe.h"

DESCRIBED(UserDishwareDataModel)
DESCRIBED(UserNewDishwareDataModel)
