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

class IMetaGameMap {
public:
    virtual ~IMetaGameMap() = default;
    virtual Vector3 GetUnitWorldPosition(IsometricCellCoordinate cell) = 0;
    /// One of the places where people come into the city; none when the map has none of them.
    virtual std::optional<IsometricCellCoordinate> GetCharacterSpawnPoint() = 0;
    /// Where they leave it.
    virtual IsometricCellCoordinate ExitCell() const = 0;
};

class IInteractiveMetaGameMap {
public:
    virtual ~IInteractiveMetaGameMap() = default;
    /// In the place of all that was there before.
    virtual void LoadCell(const TileMapDistrictModel& map) = 0;
    /// A place that the plan has left empty stays closed.
    virtual void UpdatePassability(std::span<const CellPassabilityModel> cells) = 0;

    virtual bool IsContainsPoint(IsometricCellCoordinate cell) const = 0;
    /// Throws std::out_of_range for a cell beyond the grid. All empty places are the same closed cell.
    virtual MapCell& operator[](IsometricCellCoordinate cell) = 0;
    virtual IsometricCellCoordinate Size() const = 0;
    virtual IsometricCellCoordinate Offset() const = 0; // cell + offset = place in the grid, from (0, 0) on
};

class MetaGameMap final : public IMetaGameMap, public IInteractiveMetaGameMap {
public:
    Vector3 GetUnitWorldPosition(IsometricCellCoordinate cell) override {
        return (*this)[cell].CellPoint.WorldPosition;
    }
    std::optional<IsometricCellCoordinate> GetCharacterSpawnPoint() override;
    IsometricCellCoordinate ExitCell() const override { return _exitCell; }

    void LoadCell(const TileMapDistrictModel& map) override;
    void UpdatePassability(std::span<const CellPassabilityModel> cells) override;
    bool IsContainsPoint(IsometricCellCoordinate cell) const override;
    MapCell& operator[](IsometricCellCoordinate cell) override;
    IsometricCellCoordinate Size() const override { return _size; }
    IsometricCellCoordinate Offset() const override { return _offset; }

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
