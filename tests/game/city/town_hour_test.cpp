// An hour in the real town.
#include "game/city/map/meta_game_map.h"
#include "game/city/people/character_controller.h"
#include "game/city/people/character_task_executor.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

constexpr float CellWidth = 0.89f, CellHeight = 0.435f; // half of each

struct TownHour : PlayedGame {
    HeardLog Lines;

    /// Where a point lies among the cells: whole numbers are their middles.
    static Vector2 PlaceAmongCells(Vector2 point) {
        auto& map = Get<MetaGameMap>();
        IsometricCellCoordinate known = map.ExitCell();
        Vector2 way = point - map.GetUnitWorldPosition(known).XY();
        float right = way.X / CellWidth, up = way.Y / CellHeight;
        return Vector2{static_cast<float>(known.X), static_cast<float>(known.Z)} + Vector2{up + right, up - right} / 2;
    }
    /// At the corners of closed cells people pass by.
    static bool IsInside(Vector2 point) {
        constexpr float Corner = 0.1f;
        Vector2 place = PlaceAmongCells(point);
        Vector2 cell{std::round(place.X), std::round(place.Y)};
        return !Get<MetaGameMap>()[{static_cast<int>(cell.X), static_cast<int>(cell.Y)}].IsWalkable &&
               std::max(std::abs(place.X - cell.X), std::abs(place.Y - cell.Y)) < 0.5f - Corner;
    }
    static int PointsAhead() {
        auto& map = Get<MetaGameMap>();
        int count = 0;
        for (int x = 0; x < map.Size().X; x++)
            for (int z = 0; z < map.Size().Z; z++)
                count += map[IsometricCellCoordinate{x, z} - map.Offset()].LivePathPoints;
        return count;
    }
};

} // namespace

TEST_F(TownHour, IsAWalkForEverybody) {
    constexpr int People = 14, LongestRest = 20; // seconds
    constexpr int Frames = 20;                   // in a second
    constexpr float Frame = 1.0f / Frames;
    Begin();
    FinishStory();
    PressPlay();
    EnterTown();

    std::vector<SceneObject*> people = Seen("Characters")->Children();
    ASSERT_EQ(people.size(), People);
    std::vector<Vector2> places(People);
    std::vector<int> rests(People);
    for (int second = 0; second < 3600; second++) {
        for (int frame = 0; frame < Frames; frame++) {
            Clock.Advance(Frame);
            Application::Step(Frame);
        }
        for (int i = 0; i < People; i++) {
            Vector2 place = people[i]->Position().XY();
            ASSERT_FALSE(IsInside(place)) << people[i]->Name() << " at " << place.X << " " << place.Y << ", " << second;
            rests[i] = place == std::exchange(places[i], place) ? rests[i] + 1 : 0;
            ASSERT_LT(rests[i], LongestRest)
                << people[i]->Name() << " at " << place.X << " " << place.Y << ", " << second;
        }
        // Nothing gathers: each is on one way, in one scenario, and does one thing.
        ASSERT_EQ(Get<CharacterTaskExecutorFacade>().CountScenario(), People) << second;
    }
    ASSERT_EQ(Seen("Characters")->Children(), people);
    EXPECT_EQ(Lines.Count("Не смог найти путь"), 0);
    for (ICharacterController* character : Get<ICharacterProvider>().ExistCharacterAtScene())
        character->BreakExecution();
    EXPECT_EQ(PointsAhead(), 0);
}
