// Where people can always stand in the town, and stops before its doors, each for one of them.
#pragma once
#include "engine/data/json_document.h"
#include "game/city/map/map_models.h"
#include "game/names/characters.h"
#include "game/names/path_point.h"

#include <map>
#include <set>
#include <vector>

class TownPlaces {
public:
    /// `plan` has the doors.
    TownPlaces(const JsonValue& plan, const TileMapDistrictModel& map);

    /// The first cell in the town's order that nobody else has before this door; the door itself stays free. Null when
    /// there is no such building.
    const PathPointModel* StopBefore(std::string_view building, CharacterType type);
    /// Where somebody who leaves this place is seen no more, on the way to another one or on the shortest.
    PathPointModel EdgeOf(const Rect& picture, const PathPointModel& from, const PathPointModel* to = nullptr) const;

private:
    using Cell = IsometricCellCoordinate;
    template <class Goal>
    std::vector<Cell> WayTo(Cell start, const Goal& isGoal) const;

    std::map<std::string, Cell, std::less<>> _doors;
    std::map<Cell, Vector3> _places;
    std::map<std::pair<std::string, CharacterType>, PathPointModel> _stops;
    std::set<Cell> _taken;
};
