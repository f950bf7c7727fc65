// Places in the city to which somebody can walk.
#pragma once
#include "engine/base/fields.h"
#include "engine/base/geometry.h"
#include "game/names/isometric_cell_coordinate.h"

struct PathPointModel {
    Vector3 WorldPosition;
    IsometricCellCoordinate CellCoorinate;

    FIELDS(WorldPosition, CellCoorinate)
};
