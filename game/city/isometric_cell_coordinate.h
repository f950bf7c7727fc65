// A cell of the city's map.
#pragma once

struct IsometricCellCoordinate {
    int X = 0, Z = 0;

    bool operator==(const IsometricCellCoordinate&) const = default;
    void Describe(auto& field) {
        field("X", X);
        field("Z", Z);
    }
};
