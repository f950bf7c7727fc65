// The lessons in a level, played as the player does: he taps where the finger points, or wherever he likes.
#include "engine/ui/canvas.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/lessons/lesson_window.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/level_money.h"
#include "game/level/win_conditions.h"
#include "game/tutorials/tutorials_progress.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/played_game.h"

#include <algorithm>

using Name = TutorialNameType;

namespace {

struct LessonOfLevel {
    int Level;
    Name Lesson;
};

struct KitchenLessons : PlayedGame, testing::WithParamInterface<LessonOfLevel> {
    static bool IsLearned() {
        return Services().Get<ITutorialsProgressProvider>().IsTutorialComplete(GetParam().Lesson);
    }
    static bool IsSaved() {
        TutorialsProgressProvider afterRestart(Services().Get<ICompletedTutorialsDataTableProvider>());
        return afterRestart.IsTutorialComplete(GetParam().Lesson);
    }
    static bool IsTaught() { return Get<IUIManager>().GetCurrentWindowScenario() == WindowScenarioType::Tutorial; }
    static int Earned() { return Get<IMoneyCountProvider>().TotalMoney(); }
    static const std::vector<Visitor>& Guests() { return Get<IVisitorEntityStorage>().Visitors(); }

    void BeginLesson() {
        VisitLevel(GetParam().Level, {GetParam().Lesson});
        Pass(0.1f);
        ASSERT_TRUE(PassUntil([] { return !Seen("LoadScreen"); }));
        PassUntilThePlayerCooks();
        ASSERT_TRUE(IsTaught());
    }

    /// Where the player should tap now; the middle of the screen when that does not matter.
    static std::optional<Vector2> FingerPlace() {
        SceneObject* window = Seen("TutorialWindow");
        auto* view = window ? window->Find<TutorialWindowView>() : nullptr;
        if (!view) return {};
        for (const HighlightedObjectDataModel& highlight : view->Screen().HighlightedObjectData)
            if (highlight.IsObjectsClickable)
                return Canvas::ToScreen(view->Object()) * view->PlaceOf(highlight).Centre();
        return Vector2{640, 360};
    }
    void FollowLesson() {
        ASSERT_TRUE(PassUntil([this] {
            if (auto place = FingerPlace()) Touch(*place);
            return !IsTaught();
        }));
    }
};

} // namespace

TEST_P(KitchenLessons, ServeTheFirstGuestAndCountWhenTheLevelIsWon) {
    BeginToPlay();
    for (bool isWon : {false, true}) {
        SCOPED_TRACE(isWon ? "won" : "left");
        BeginLesson();
        FollowLesson();
        EXPECT_TRUE(IsLearned());
        if (GetParam().Lesson != Name::TeachToCookBurgersAdd) EXPECT_GT(Earned(), 0);
        EXPECT_TRUE(PassUntil([] { return Guests().size() > 1; }));
        EXPECT_TRUE(Get<IPauseAvailableProvider>().PauseAvailable());
        if (isWon) Get<IKitchenWinConditionStrategy>().Win();
        EnterTown();
        EXPECT_EQ(IsLearned(), isWon);
        EXPECT_EQ(IsSaved(), isWon);
    }
}

INSTANTIATE_TEST_SUITE_P(
    Restaurants, KitchenLessons,
    testing::Values(LessonOfLevel{31, Name::TeachToCookBurgers}, LessonOfLevel{32, Name::TeachToCookBurgersAdd},
                    LessonOfLevel{51, Name::TeachToCookChina}, LessonOfLevel{71, Name::TeachToCookIceCream},
                    LessonOfLevel{91, Name::TeachToCookTropicBar}, LessonOfLevel{111, Name::TeachToCookSeafood},
                    LessonOfLevel{131, Name::TeachToCookHawaii}),
    [](const auto& lesson) { return NameOf(lesson.param.Lesson); });
