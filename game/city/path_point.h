// Places in the city to which somebody can walk.
#pragma once
#include "engine/base/geometry.h"
#include "game/city/isometric_cell_coordinate.h"

struct PathPointModel {
    Vector3 WorldPosition;
    IsometricCellCoordinate CellCoorinate;

    void Describe(auto& field) {
        field("WorldPosition", WorldPosition);
        field("CellCoorinate", CellCoorinate);
    }
};
