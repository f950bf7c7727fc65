// A cell of the city's map.
#pragma once
#include "engine/base/fields.h"

struct IsometricCellCoordinate {
    int X = 0, Z = 0;

    bool operator==(const IsometricCellCoordinate&) const = default;
    FIELDS(X, Z)
};
