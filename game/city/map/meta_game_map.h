// The cells of the city on which people walk. Buildings open and close some of them as they change; paths are searched
// here.
#pragma once
#include "engine/base/random.h"
#include "game/city/map/map_models.h"
#include "game/names/path_point.h"

#include <optional>
#include <span>
#include <vector>

struct MapCell {
    static constexpr float Blocked = 2147483648.0f;

    PathPointModel CellPoint; // with the place of somebody who stands here
    bool IsWalkable = false;
    int LivePathPoints = 0; // of those who are on their way over it

    /// What entering it costs a path beyond the way itself: people avoid the ways of others.
    float Cost() const { return IsWalkable ? static_cast<float>(LivePathPoints) : Blocked; }
};

class MetaGameMap final {
public:
    Vector3 GetUnitWorldPosition(IsometricCellCoordinate cell) { return (*this)[cell].CellPoint.WorldPosition; }
    /// One of the places where people come into the city; none when the map has none of them.
    std::optional<IsometricCellCoordinate> GetCharacterSpawnPoint();
    /// Where they leave it.
    IsometricCellCoordinate ExitCell() const { return _exitCell; }

    /// In the place of all that was there before.
    void LoadCell(const TileMapDistrictModel& map);
    /// A place that the plan has left empty stays closed.
    void UpdatePassability(std::span<const CellPassabilityModel> cells);
    bool IsContainsPoint(IsometricCellCoordinate cell) const;
    /// Throws std::out_of_range for a cell beyond the grid. All empty places are the same closed cell.
    MapCell& operator[](IsometricCellCoordinate cell);
    IsometricCellCoordinate Size() const { return _size; }
    /// Cell + offset = place in the grid, from (0, 0) on.
    IsometricCellCoordinate Offset() const { return _offset; }

private:
    size_t PlaceOf(IsometricCellCoordinate cell) const;

    static constexpr int Empty = -1;

    IsometricCellCoordinate _size, _offset, _exitCell;
    std::vector<IsometricCellCoordinate> _spawnCells;
    std::vector<int> _places; // of the grid, row by row: which cell, or Empty
    std::vector<MapCell> _cells;
    MapCell _nonExistCell;
    Random _random;
};
