#include "tools/content/town_places.h"

#include <algorithm>

TownPlaces::TownPlaces(const JsonValue& plan, const TileMapDistrictModel& map) {
    for (const ChunkTileMapHolder& chunk : map.ChunkTileMapHolders)
        for (const MapCellModel& cell : chunk.Cells)
            if (cell.IsPassable) _places[cell.IsoCoordinata] = cell.UnitLayerWorldPosition;
    for (const StateTileGroupHolder& group : map.QuestGroups) // rubbish lies there at first
        for (const StateGroupCellCanMoveModel& state : group.ChangePassabilityCellsModel)
            for (const CellPassabilityModel& cell : state.Cells) _places.erase(cell.IsoCoordinata);
    for (JsonValue building : plan.Member("Buildings")) {
        JsonValue door = building.Member("Door");
        int place[2]{}, *next = place;
        for (JsonValue number : door) *next++ = number.AsInt();
        _doors[std::string(building.Member("Name").AsText())] = {place[0], place[1]};
    }
}

/// To the nearest one that is a goal, beginning with the start; only that when there is none.
template <class Goal>
std::vector<IsometricCellCoordinate> TownPlaces::WayTo(Cell start, const Goal& isGoal) const {
    std::vector<Cell> reached{start};
    std::map<Cell, Cell> before{{start, start}};
    for (size_t i = 0; i < reached.size(); i++) {
        Cell here = reached[i];
        if (i > 0 && isGoal(here)) {
            std::vector<Cell> way{here};
            while (way.back() != start) way.push_back(before.at(way.back()));
            return {way.rbegin(), way.rend()};
        }
        for (Cell step : {Cell{-1, 0}, Cell{0, -1}, Cell{0, 1}, Cell{1, 0}})
            if (Cell next = here + step; _places.contains(next) && before.try_emplace(next, here).second)
                reached.push_back(next);
    }
    return {start};
}

const PathPointModel* TownPlaces::StopBefore(std::string_view building, CharacterType type) {
    auto door = _doors.find(building);
    if (door == _doors.end()) return nullptr;
    auto [known, isNew] = _stops.try_emplace({door->first, type});
    if (isNew) {
        Cell cell = WayTo(door->second, [this](Cell free) { return _taken.insert(free).second; }).back();
        known->second = {_places[cell], cell};
    }
    return &known->second;
}

PathPointModel TownPlaces::EdgeOf(const Rect& picture, const PathPointModel& from, const PathPointModel* to) const {
    auto isOutside = [&](Cell cell) { return !picture.Contains(_places.at(cell).XY()); };
    std::vector<Cell> way =
        WayTo(from.CellCoorinate, [&](Cell cell) { return to ? cell == to->CellCoorinate : isOutside(cell); });
    auto edge = std::ranges::find_if(way, isOutside);
    Cell cell = edge == way.end() ? way.back() : *edge;
    return {_places.at(cell), cell};
}
