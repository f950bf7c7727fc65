#include "game/city/map/meta_game_map.h"

std::optional<IsometricCellCoordinate> MetaGameMap::GetCharacterSpawnPoint() {
    if (_spawnCells.empty()) return std::nullopt;
    return _random.Pick(_spawnCells);
}

void MetaGameMap::LoadCell(const TileMapDistrictModel& map) {
    _size = map.MapSize;
    _offset = map.Offset;
    _exitCell = map.ExitCell;
    _spawnCells.clear();
    std::ranges::copy_if(map.SpawnCells, std::back_inserter(_spawnCells),
                         [&](auto cell) { return IsContainsPoint(cell); });
    _places.assign(static_cast<size_t>(_size.X) * _size.Z, Empty);
    _cells.clear();
    for (const ChunkTileMapHolder& chunk : map.ChunkTileMapHolders)
        for (const MapCellModel& cell : chunk.Cells) {
            _places[PlaceOf(cell.IsoCoordinata)] =
                static_cast<int>(_cells.size()); // the later of two equal ones counts
            _cells.push_back({{cell.UnitLayerWorldPosition, cell.IsoCoordinata}, cell.IsPassable});
        }
}

void MetaGameMap::UpdatePassability(std::span<const CellPassabilityModel> cells) {
    for (const CellPassabilityModel& cell : cells)
        if (MapCell& known = (*this)[cell.IsoCoordinata]; &known != &_nonExistCell) known.IsWalkable = cell.IsPassable;
}

bool MetaGameMap::IsContainsPoint(IsometricCellCoordinate cell) const {
    IsometricCellCoordinate place = cell + _offset;
    return place.X >= 0 && place.X < _size.X && place.Z >= 0 && place.Z < _size.Z;
}

MapCell& MetaGameMap::operator[](IsometricCellCoordinate cell) {
    int number = _places[PlaceOf(cell)];
    return number == Empty ? _nonExistCell : _cells[number];
}

size_t MetaGameMap::PlaceOf(IsometricCellCoordinate cell) const {
    if (!IsContainsPoint(cell))
        throw std::out_of_range(fmt::format("cell [{} {}] lies beyond the map", cell.X, cell.Z));
    IsometricCellCoordinate place = cell + _offset;
    return static_cast<size_t>(place.Z) * _size.X + place.X;
}
