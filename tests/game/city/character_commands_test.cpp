#include "game/city/map/meta_game_map.h"
#include "game/city/people/character_controller.h"
#include "game/quests/character_scenarios.h"
#include "game/quests/character_tasks.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

using Cell = IsometricCellCoordinate;

/// Roger in the real town. Whatever he was doing there, he does what the test tells him.
struct CharacterCommands : PlayedGame {
    HeardLog Lines;

    void SetUp() override {
        Begin();
        FinishStory();
        PressPlay();
        EnterTown();
        Pass(1.5f); // the camera has settled
    }
    static ICharacterController& Roger() { return *Get<ICharacterProvider>().GetCharacter(CharacterType::Roger); }
    static Vector2 Place() { return Seen("Characters/Roger")->Position().XY(); }
    static PathPointModel At(Cell cell) { return {Get<MetaGameMap>().GetUnitWorldPosition(cell), cell}; }

    template <class Model>
    static std::shared_ptr<Model> Command(auto fill) {
        auto command = std::make_shared<Model>();
        command->CharacterType = CharacterType::Roger;
        fill(*command);
        return command;
    }
    static std::shared_ptr<CharacterTaskCommandModel> Walk(std::vector<PathPointModel> points) {
        return Command<MoveUsePathFinderCommandModel>([&](auto& walk) { walk.Points = std::move(points); });
    }
    /// The people come in at the first of these, and all of them can be reached.
    static constexpr Cell Corner{14, 65}, Square{23, 67};
};

} // namespace

TEST_F(CharacterCommands, AreCarriedOutOrRefused) {
    auto wayPoints = [](std::vector<PathPointModel> points) {
        return Command<MoveWayPointsTaskCommandModel>([&](auto& walk) {
            walk.Points = std::move(points);
            walk.TeleportToFirstPoint = true;
        });
    };
    auto gesture = [](const char* name) {
        return Command<PlayAnimationTaskCommandModel>([&](auto& play) { play.AnimationPlayModel = {name, 3}; });
    };
    struct Case {
        const char* What;
        std::shared_ptr<CharacterTaskCommandModel> Command;
        bool IsSuccessful;
    };
    Cell closed = Corner; // the next house
    while (Get<MetaGameMap>()[closed].IsWalkable) closed.X++;
    for (const auto& [what, command, isSuccessful] :
         {Case{"comes out of nowhere and walks", wayPoints({At(Corner), At(Square)}), true},
          Case{"walks to and fro", Walk({At(Corner), At(Square)}), true}, Case{"has nowhere to go", Walk({}), true},
          Case{"has no way", wayPoints({}), false}, Case{"walks into a house", Walk({At(closed)}), false},
          Case{"walks out of the town", Walk({PathPointModel{{}, {500, 5}}}), false},
          Case{"waves", gesture("Wave"), true}, Case{"flies", gesture("Fly"), false},
          Case{"turns", Command<TaskCharacterRotationCommandModel>([](auto& turn) { turn.EulerAngel = {0, 45, 0}; }),
               true},
          Case{"looks at the player", Command<LookAtCameraCommandModel>([](auto&) {}), true},
          Case{"looks at him again", Command<LookAtCameraCommandModel>([](auto&) {}), true},
          Case{"does not understand", std::make_shared<CharacterTaskCommandModel>(), false}}) {
        SCOPED_TRACE(what);
        std::vector<bool> answers;
        Roger().ExecuteCommand(command, [&](bool answer) { answers.push_back(answer); });
        EXPECT_TRUE(PassUntil([&] { return !answers.empty(); }));
        EXPECT_EQ(answers, std::vector{isSuccessful});
        EXPECT_FALSE(Roger().IsExecuteCommand());
    }
    EXPECT_LT(Distance(Place(), At(Square).WorldPosition.XY()), 0.01f);

    int answers = 0;
    Roger().ExecuteCommand(Walk({At(Corner)}), [&](bool) { answers++; });
    Pass(1);
    Roger().BreakExecution();
    Vector2 place = Place();
    Pass(1);
    EXPECT_EQ(Place(), place);
    EXPECT_EQ(answers, 0);

    auto removal = Command<RemoveCharacterFromMapCommandModel>([](auto& leave) { leave.RemoveImmediate = true; });
    Roger().ExecuteCommand(removal, [&](bool) { answers++; });
    Pass(0.5f);
    EXPECT_EQ(answers, 1);
    EXPECT_FALSE(Get<ICharacterProvider>().GetCharacter(CharacterType::Roger));
    EXPECT_TRUE(Get<ICharacterProvider>().GetOrCreateCharacter(CharacterType::Roger)); // he may come again
}

TEST_F(CharacterCommands, BeginWhereThePlayerSeesThem) {
    auto comes = [](Cell from, Cell to) {
        return Command<MoveWayPointsTaskCommandModel>([&](auto& walk) {
            walk.Points = {At(from), At(to)};
            walk.TeleportToFirstPoint = walk.IsWaitedFor = true;
        });
    };
    Camera& camera = *Stage::Running()->MainCamera();
    Vector2 square = At(Square).WorldPosition.XY(), corner = At(Corner).WorldPosition.XY();
    camera.SetSize(5);
    camera.Object().SetPosition(square + Vector2{7, 0}); // the corner lies outside
    Roger().ExecuteCommand(Walk({}), {});
    Roger().ExecuteCommand(comes(Corner, Corner), {});
    Pass(0.1f);
    ASSERT_LT(Distance(Place(), corner), 0.1f);

    Roger().ExecuteCommand(comes(Corner, Square), {});
    EXPECT_LT(Distance(Place(), square), Distance(corner, square) - 2); // the first steps are left out
    EXPECT_FALSE(camera.Visible().Contains(Place()));
    ASSERT_TRUE(PassUntil([] { return !Roger().IsExecuteCommand(); }));

    Roger().ExecuteCommand(comes(Corner, Square + Cell{1, 0}), {}); // he is there already
    EXPECT_LT(Distance(Place(), square), 0.1f);
}

TEST_F(CharacterCommands, AreFollowedByTheCameraInAQuest) {
    auto walk = Command<MoveWayPointsTaskCommandModel>([](auto& command) {
        command.Points = {At(Corner), At(Square)};
        command.TeleportToFirstPoint = true;
        command.FollowingZoomingCameraModel = ZoomingCameraModel{10};
    });
    auto distance = [] { return Distance(Stage::Running()->MainCamera()->Object().Position().XY(), Place()); };
    int finished = 0;
    Get<IQuestScenarioTaskExecutor>().HandleQuestTask({"walk", {CharacterType::Roger}, {}, {walk}},
                                                      [&] { finished++; });
    ASSERT_TRUE(PassUntil([] { return Distance(Place(), At(Corner).WorldPosition.XY()) < 0.3f; }));
    Pass(2);
    EXPECT_LT(distance(), 0.5f);
    EXPECT_EQ(Seen("Characters/Baker")->Find<CanvasGroup>()->AlphaInTree(), 0);
    EXPECT_TRUE(PassUntil([&] { return finished == 1; }));
    EXPECT_LT(distance(), 0.5f);
    Get<IQuestScenarioTaskExecutor>().FinishQuest();
    Pass(5);
    EXPECT_EQ(Seen("Characters/Baker")->Find<CanvasGroup>()->AlphaInTree(), 1);
    EXPECT_GT(distance(), 0.5f); // he goes his own ways
}
