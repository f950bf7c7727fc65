#include "game/city/tile_group_progress.h"

#include "engine/base/describe.h"

DESCRIBED(TileGroupProgressModel)
