/*
 * Draws small towns as rows of text and checks the ways that are found through them. The finder
 * searches the map from cell to cell; the facade turns its cells into points to walk to and counts
 * the path on the cells it uses. That count raises their cost, which is how one path makes the
 * next go around it. Results are compared as text, with coordinates written side by side.
 */
#include "game/city/map/meta_game_map.h"
#include "game/city/paths/path.h"
#include "game/city/paths/path_finder.h"

#include <gtest/gtest.h>

namespace {

using Cell = IsometricCellCoordinate;

/// A map of rows, the one with the highest Z first: "." can be walked on, "#" is closed. Somebody who stands on a cell
/// has the place (X, Z) of the world.
struct SmallTown {
    MetaGameMap Map;
    // The finder and the facade take the map in their constructors, so it has to be declared
    // first. Its cells are loaded afterwards.
    MetaGamePathProvider Finder{Map};
    PathPointProviderFacade Paths{Map, Finder};

    explicit SmallTown(const std::vector<std::string>& rows) {
        TileMapDistrictModel plan;
        plan.MapSize = {static_cast<int>(rows[0].size()), static_cast<int>(rows.size())};
        ChunkTileMapHolder& chunk = plan.ChunkTileMapHolders.emplace_back();
        for (int z = 0; z < plan.MapSize.Z; z++)
            for (int x = 0; x < plan.MapSize.X; x++) {
                MapCellModel cell;
                cell.IsoCoordinata = {x, z};
                // Turns the rows over: of three rows, z = 0 reads rows[2], the last one written.
                // The rows need the same length, as the first sets the width.
                cell.IsPassable = rows[rows.size() - 1 - z][x] == '.';
                cell.UnitLayerWorldPosition = {static_cast<float>(x), static_cast<float>(z)};
                chunk.Cells.push_back(cell);
            }
        Map.LoadCell(plan);
    }
    PathPointModel At(Cell cell) { return Map[cell].CellPoint; }
};

std::string Written(const std::vector<Cell>& cells) {
    std::string text;
    for (Cell cell : cells) text += fmt::format("{}{} ", cell.X, cell.Z);
    return text;
}

/// All that is still ahead.
std::string Walked(std::optional<PathPointProvider> path) {
    // Keeps two results apart: "none" means that there is no path, and an empty text a path with
    // nothing left to walk.
    if (!path) return "none";
    std::string text;
    for (; path->CurrentDestinationPoint(); path->Dequeue()) {
        Vector3 place = path->CurrentDestinationPoint()->WorldPosition;
        text += fmt::format("{}{} ", place.X, place.Y);
    }
    return text;
}

} // namespace

TEST(Paths, AreTheShortestOnes) {
    struct Case {
        std::vector<std::string> Rows;
        Cell Start, End;
        const char* Path;
    };
    std::vector<std::string> open{"...", "...", "..."};
    // Diagonal steps are allowed, even between two closed corners. A closed start does not matter,
    // but a closed end gives no path unless the walker already stands on it.
    for (const auto& [rows, start, end, path] : {
             Case{open, {0, 0}, {0, 0}, "00 "},
             Case{open, {0, 0}, {2, 2}, "00 11 22 "},
             Case{open, {0, 1}, {2, 1}, "01 11 21 "},
             Case{open, {0, 1}, {3, 1}, ""},                        // beyond the map
             Case{{"..."}, {0, 0}, {2, 0}, "00 10 20 "},            // a single row
             Case{{"#"}, {0, 0}, {0, 0}, "00 "},                    // he is there
             Case{{".#."}, {0, 0}, {2, 0}, ""},                     // nothing leads there
             Case{{"..#"}, {0, 0}, {2, 0}, ""},                     // nobody can stand there
             Case{{"#.."}, {0, 0}, {2, 0}, "00 10 20 "},            // but he can come out
             Case{{"...", "#..", ".#."}, {0, 0}, {1, 1}, "00 11 "}, // between two closed cells
             Case{{".....", ".###.", ".#.#.", ".#.#.", "...#."},
                  {2, 2},
                  {4, 0},
                  "22 21 10 01 02 03 14 24 34 43 42 41 40 "},
         }) {
        SCOPED_TRACE(fmt::format("{}", fmt::join(rows, "\n")));
        EXPECT_EQ(Written(SmallTown(rows).Finder.FindPath(start, end)), path);
    }
}

TEST(Paths, KeepOutOfTheWaysOfOthers) {
    SmallTown town({"...", "...", "..."});
    // Has to stay in a variable, for the cell at (1, 1) counts only while this path lives and has
    // not passed it.
    auto other = town.Paths.BuildPath(std::vector{town.At({1, 1})});
    EXPECT_EQ((town.Map[{1, 1}].Cost()), 1);
    // Straight ahead would take as many steps, but (1, 1) now costs 1, so the way leads over (1,
    // 0).
    EXPECT_EQ(Written(town.Finder.FindPath({0, 1}, {2, 1})), "01 10 21 ");
    auto third = town.Paths.BuildPath({0, 0}, Cell{2, 2});
    EXPECT_EQ((town.Map[{0, 0}].Cost()), 1);
    EXPECT_EQ((town.Map[{2, 2}].Cost()), 1);
    third->Dequeue();
    EXPECT_EQ((town.Map[{0, 0}].Cost()), 0); // passed
    // Dropping a path also frees the cells it had not reached, such as (2, 2).
    third.reset();
    other->Dequeue();
    for (int x = 0; x < 3; x++)
        for (int z = 0; z < 3; z++) EXPECT_EQ((town.Map[{x, z}].Cost()), 0) << x << z;
}

TEST(Paths, LeadOverAllPointsToTheLastOne) {
    SmallTown town({"..#.", "..#.", "..#."});
    PathPointModel corner{{0.3f, 1.8f}, {0, 2}}; // somewhere on its cell
    // The path ends at the exact place, 0.3 and 1.8, and not at the cell's own point (0, 2).
    EXPECT_EQ(Walked(town.Paths.BuildPath({0, 0}, corner)), "00 01 0.31.8 ");
    // The first of several points is where the walker stands, so it is left out; a single point is
    // kept.
    EXPECT_EQ(Walked(town.Paths.BuildPath({town.At({0, 0}), town.At({0, 1}), corner})), "01 0.31.8 ");
    EXPECT_EQ(Walked(town.Paths.BuildPath(std::vector{corner})), "0.31.8 ");
    EXPECT_EQ(Walked(town.Paths.BuildPath({corner, corner})), ""); // he is there already
    // The first stretch could be walked, but the wall at X = 2 closes the second, and then the
    // whole path is refused.
    EXPECT_EQ(Walked(town.Paths.BuildPath({town.At({0, 0}), town.At({1, 0}), town.At({3, 0})})), "none");
    EXPECT_EQ(Walked(town.Paths.BuildPath(std::vector<PathPointModel>())), "none");
    EXPECT_EQ(Walked(town.Paths.BuildPath(std::vector{PathPointModel{{}, {9, 9}}})), "none");
}
