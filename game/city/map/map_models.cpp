#include "game/city/map/map_models.h"

#include "engine/base/describe.h"

DESCRIBED(TileMapDistrictModel)

const StateTileGroupHolder* TileMapDistrictModel::FindGroup(std::string_view aliasId) const {
    auto group = std::ranges::find(QuestGroups, aliasId, &StateTileGroupHolder::AliasID);
    return group == QuestGroups.end() ? nullptr : &*group;
}
