// The ways of those who walk through the city, point after point.
#pragma once
#include "game/names/path_point.h"

#include <optional>
#include <vector>

class MetaGameMap;
class MetaGamePathProvider;

/// One way. The cells that are still ahead count as longer for the ways of others (MapCell::LivePathPoints), until they
/// have been passed or the way is given up.
class PathPointProvider {
public:
    PathPointProvider(MetaGameMap& map, std::vector<PathPointModel> points);
    PathPointProvider(PathPointProvider&&) = default;
    PathPointProvider& operator=(PathPointProvider other) noexcept;
    ~PathPointProvider();

    /// Null at the end of the way.
    const PathPointModel* CurrentDestinationPoint() const { return _next < _points.size() ? &_points[_next] : nullptr; }
    /// Null when none follows.
    const PathPointModel* PointAfterNext() const { return _next + 1 < _points.size() ? &_points[_next + 1] : nullptr; }
    void Dequeue();

private:
    MetaGameMap* _map;
    std::vector<PathPointModel> _points;
    size_t _next = 0;
};

/// Makes them. None: there is no way.
class PathPointProviderFacade {
public:
    PathPointProviderFacade(MetaGameMap& map, MetaGamePathProvider& pathFinder) : _map(map), _pathFinder(pathFinder) {}
    /// From the first of these points to the last one, over all others. It ends exactly on the last one.
    std::optional<PathPointProvider> BuildPath(const std::vector<PathPointModel>& points);
    /// It begins with the start's own cell.
    std::optional<PathPointProvider> BuildPath(IsometricCellCoordinate start, IsometricCellCoordinate end);
    /// The same, and it ends exactly on the point.
    std::optional<PathPointProvider> BuildPath(IsometricCellCoordinate start, const PathPointModel& end);

private:
    std::vector<PathPointModel> FindPoints(IsometricCellCoordinate start, IsometricCellCoordinate end);

    MetaGameMap& _map;
    MetaGamePathProvider& _pathFinder;
};
