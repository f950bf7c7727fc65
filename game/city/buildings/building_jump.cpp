#include "game/city/buildings/building_jump.h"

#include "game/city/buildings/state_tile_visitor.h"
#include "game/city/buildings/user_state_group_progress.h"
#include "game/city/map/map_models.h"
#include "game/city/map/tile_map_resources.h"

#include <algorithm>

bool BuildingJump::To(const std::string& building, int state) const {
    const TileMapDistrictModel* map = Map.CurrentMap();
    const StateTileGroupHolder* found = map ? map->FindGroup(building) : nullptr;
    if (!found) return false;
    state = std::clamp(state, 0, found->MaxState);
    if (state != Progress.GetProgress(building).State) Changes.ChangeState(building, state);
    Progress.Save();
    return true;
}
