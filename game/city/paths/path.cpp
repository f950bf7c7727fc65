#include "game/city/paths/path.h"

#include "game/city/map/meta_game_map.h"
#include "game/city/paths/path_finder.h"

PathPointProvider::PathPointProvider(MetaGameMap& map, std::vector<PathPointModel> points)
    : _map(&map), _points(std::move(points)) {
    for (const PathPointModel& point : _points) map[point.CellCoorinate].LivePathPoints++;
}

PathPointProvider::~PathPointProvider() {
    while (CurrentDestinationPoint()) Dequeue();
}

PathPointProvider& PathPointProvider::operator=(PathPointProvider other) noexcept {
    std::swap(_map, other._map);
    std::swap(_points, other._points);
    std::swap(_next, other._next);
    return *this;
}

void PathPointProvider::Dequeue() { (*_map)[_points[_next++].CellCoorinate].LivePathPoints--; }

std::vector<PathPointModel> PathPointProviderFacade::FindPoints(IsometricCellCoordinate start,
                                                                IsometricCellCoordinate end) {
    std::vector<PathPointModel> points;
    for (IsometricCellCoordinate cell : _pathFinder.FindPath(start, end)) points.push_back(_map[cell].CellPoint);
    return points;
}

std::optional<PathPointProvider> PathPointProviderFacade::BuildPath(const std::vector<PathPointModel>& points) {
    if (points.empty() || !_map.IsContainsPoint(points[0].CellCoorinate)) return {};
    if (points.size() == 1) return PathPointProvider(_map, points);
    std::vector<PathPointModel> joined;
    for (size_t i = 1; i < points.size(); i++) {
        std::vector<PathPointModel> found = FindPoints(points[i - 1].CellCoorinate, points[i].CellCoorinate);
        if (found.empty()) return {};
        joined.insert(joined.end(), found.begin() + 1, found.end()); // without the cell where he stands already
    }
    if (!joined.empty()) joined.back() = points.back();
    return PathPointProvider(_map, std::move(joined));
}

std::optional<PathPointProvider> PathPointProviderFacade::BuildPath(IsometricCellCoordinate start,
                                                                    IsometricCellCoordinate end) {
    std::vector<PathPointModel> points = FindPoints(start, end);
    if (points.empty()) return {};
    return PathPointProvider(_map, std::move(points));
}

std::optional<PathPointProvider> PathPointProviderFacade::BuildPath(IsometricCellCoordinate start,
                                                                    const PathPointModel& end) {
    std::vector<PathPointModel> points = FindPoints(start, end.CellCoorinate);
    if (points.empty()) return {};
    points.back() = end;
    return PathPointProvider(_map, std::move(points));
}
