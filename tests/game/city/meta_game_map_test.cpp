/*
 * Loads a small district into a map and checks how its cells are found, which can be walked on and
 * how that changes. The plan holds the odd cases: a gap, a cell listed twice and a spawn cell
 * outside. Both tests read Cost, which is Blocked on a closed cell and otherwise the count in
 * LivePathPoints.
 */
#include "game/city/map/meta_game_map.h"

#include <gtest/gtest.h>

namespace {

MapCellModel Cell(int x, int z, bool isPassable, Vector3 place = {}) {
    MapCellModel cell;
    cell.IsoCoordinata = {x, z};
    cell.IsPassable = isPassable;
    cell.UnitLayerWorldPosition = place;
    return cell;
}

/// Three columns and two rows, from (5, -3) on. One place is empty, and one stands twice in the plan.
struct CityCells : testing::Test {
    MetaGameMap Map;

    CityCells() {
        TileMapDistrictModel plan;
        plan.MapSize = {3, 2};
        // The negated first cell: added to (5, -3) it gives (0, 0).
        plan.Offset = {-5, 3};
        plan.SpawnCells = {{7, -2}, {40, 40}};
        plan.ChunkTileMapHolders.resize(2);
        plan.ChunkTileMapHolders[0].Cells = {Cell(5, -3, false), Cell(6, -3, true, {1, 2, 2})};
        // The first chunk lists (5, -3) as closed. The later entry wins, so the cell is expected
        // to be walkable.
        plan.ChunkTileMapHolders[1].Cells = {Cell(5, -3, true), Cell(5, -2, false), Cell(6, -2, true),
                                             Cell(7, -2, true)};
        Map.LoadCell(plan);
    }
};

} // namespace

TEST_F(CityCells, AreFoundByTheirNames) {
    struct Case {
        IsometricCellCoordinate Cell;
        bool IsInside, IsWalkable;
    };
    for (auto [cell, isInside, isWalkable] :
         {Case{{5, -3}, true, true}, Case{{6, -3}, true, true}, Case{{7, -3}, true, false}, Case{{5, -2}, true, false},
          Case{{7, -2}, true, true}, Case{{4, -3}, false, false}, Case{{8, -3}, false, false},
          Case{{5, -4}, false, false}, Case{{5, -1}, false, false}}) {
        SCOPED_TRACE(fmt::format("{} {}", cell.X, cell.Z));
        EXPECT_EQ(Map.IsContainsPoint(cell), isInside);
        if (!isInside) {
            EXPECT_THROW(Map[cell], std::out_of_range);
            continue;
        }
        EXPECT_EQ(Map[cell].IsWalkable, isWalkable);
        EXPECT_EQ(Map[cell].Cost(), isWalkable ? 0 : MapCell::Blocked);
    }
    EXPECT_EQ(Map.GetUnitWorldPosition({6, -3}), Vector3(1, 2, 2));
    EXPECT_EQ(Map.GetCharacterSpawnPoint(), (IsometricCellCoordinate{7, -2})); // the only one inside
    EXPECT_EQ(MetaGameMap().GetCharacterSpawnPoint(), std::nullopt);
}

TEST_F(CityCells, OpenAndCloseWithTheBuildings) {
    // Closing the cell hides this count behind Blocked without clearing it, so 2 returns when it
    // opens.
    Map[{6, -3}].LivePathPoints = 2;
    CellPassabilityModel changes[] = {{{6, -3}, false}, {{5, -2}, true}, {{7, -3}, true}};
    Map.UpdatePassability(changes);
    // The extra parentheses keep the commas within the braces from splitting the macro's
    // arguments.
    EXPECT_EQ((Map[{6, -3}].Cost()), MapCell::Blocked);
    EXPECT_TRUE((Map[{5, -2}].IsWalkable));
    EXPECT_FALSE((Map[{7, -3}].IsWalkable)); // there is nothing
    changes[0].IsPassable = true;
    Map.UpdatePassability(changes);
    EXPECT_EQ((Map[{6, -3}].Cost()), 2); // those who were on their way still are
}
