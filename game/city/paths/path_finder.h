// Searches ways over the cells of the city. A cell over which others are already on their way counts as longer, so
// people spread over the streets.
#pragma once
#include "game/names/isometric_cell_coordinate.h"

#include <cstdint>
#include <vector>

class MetaGameMap;

class MetaGamePathProvider {
public:
    explicit MetaGamePathProvider(MetaGameMap& map) : _map(map) {}
    /// The cheapest way from cell to cell, both included; empty when there is none. Steps may be diagonal, also between
    /// two closed cells. Whoever stands on a closed cell can leave it.
    std::vector<IsometricCellCoordinate> FindPath(IsometricCellCoordinate start, IsometricCellCoordinate end);

private:
    struct Node {
        uint32_t Search = 0; // the last one that has come here
        bool IsDone = false;
        int Previous = 0;
        double Cost = 0; // of the way from the start, with that of the cell itself
    };
    struct Next {
        double Estimate; // of the whole way that leads over it
        int Place;
        bool operator<(const Next& other) const { return Estimate > other.Estimate; } // the cheapest on top of a heap
    };

    MetaGameMap& _map;
    std::vector<Node> _nodes; // of all cells, row by row; kept from search to search
    std::vector<Next> _next;
    uint32_t _search = 0;
};
