#include "game/city/paths/path_finder.h"

#include "game/city/map/meta_game_map.h"

#include <numbers>

using Cell = IsometricCellCoordinate;

std::vector<Cell> MetaGamePathProvider::FindPath(Cell start, Cell end) {
    if (!_map.IsContainsPoint(start) || !_map.IsContainsPoint(end)) return {};
    if (start == end) return {start};

    const Cell size = _map.Size(), offset = _map.Offset();
    auto placeOf = [&](Cell cell) { return (cell.Z + offset.Z) * size.X + cell.X + offset.X; };
    auto cellOf = [&](int place) { return Cell{place % size.X, place / size.X} - offset; };
    auto enter = [&](Cell cell, int previous, double cost) {
        int place = placeOf(cell);
        _nodes[place] = {_search, false, previous, cost};
        _next.push_back({cost + std::hypot(end.X - cell.X, end.Z - cell.Z), place});
        std::push_heap(_next.begin(), _next.end());
    };
    _nodes.resize(static_cast<size_t>(size.X) * size.Z);
    _next.clear();
    _search++;
    enter(start, -1, 0);
    while (!_next.empty()) {
        std::pop_heap(_next.begin(), _next.end());
        int place = _next.back().Place;
        _next.pop_back();
        if (std::exchange(_nodes[place].IsDone, true)) continue; // it had become cheaper meanwhile
        Cell cell = cellOf(place);
        if (cell == end) break;
        for (int z = -1; z <= 1; z++)
            for (int x = -1; x <= 1; x++) {
                Cell neighbour = cell + Cell{x, z};
                if (!_map.IsContainsPoint(neighbour)) continue;
                const MapCell& entered = _map[neighbour];
                if (!entered.IsWalkable) continue;
                double cost = _nodes[place].Cost + (x != 0 && z != 0 ? std::numbers::sqrt2 : 1) + entered.Cost();
                const Node& known = _nodes[placeOf(neighbour)];
                if (known.Search != _search || (!known.IsDone && cost < known.Cost)) enter(neighbour, place, cost);
            }
    }

    std::vector<Cell> path;
    if (const Node& last = _nodes[placeOf(end)]; last.Search != _search || !last.IsDone) return path;
    for (int place = placeOf(end); place >= 0; place = _nodes[place].Previous) path.push_back(cellOf(place));
    std::ranges::reverse(path);
    return path;
}
