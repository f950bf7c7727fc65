// Places on the map of the city.
#pragma once
#include "engine/base/geometry.h"

struct IsometricCellCoordinate {
    int X = 0, Z = 0;

    bool operator==(const IsometricCellCoordinate&) const = default;
    void Describe(auto& field) {
        field("X", X);
        field("Z", Z);
    }
};

/// Where somebody can walk to.
struct PathPointModel {
    Vector3 WorldPosition;
    IsometricCellCoordinate CellCoorinate;

    void Describe(auto& field) {
        field("WorldPosition", WorldPosition);
        field("CellCoorinate", CellCoorinate);
    }
};
