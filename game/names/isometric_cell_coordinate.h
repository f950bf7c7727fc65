// How a cell of the city's map is called. X grows to the upper right, Z to the upper left.
#pragma once
#include "engine/base/fields.h"

#include <compare>

struct IsometricCellCoordinate {
    int X = 0, Z = 0;

    IsometricCellCoordinate operator+(IsometricCellCoordinate other) const { return {X + other.X, Z + other.Z}; }
    IsometricCellCoordinate operator-(IsometricCellCoordinate other) const { return {X - other.X, Z - other.Z}; }
    auto operator<=>(const IsometricCellCoordinate&) const = default;
    FIELDS(X, Z)
};
