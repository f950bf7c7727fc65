// The dishes that the long road teaches, in each level that the designers have chosen for it.
#include "game/alternative_levels/lessons.h"
#include "game/level/win_conditions.h"
#include "game/storage/config_provider.h"
#include "game/tutorials/tutorials_progress.h"
#include "tests/game/alternative_levels/walked_road.h"
#include "tools/playing/lesson_screens.h"

using Name = TutorialNameType;

namespace {

struct RoadLessons : WalkedRoad {
    static bool IsLearned(Name lesson) { return Get<ITutorialsProgressProvider>().IsTutorialComplete(lesson); }
    /// On a road of its own, with the lesson still to be had.
    void Enter(const AlternativeLevelTutorialModel& lesson) {
        AlternativeLevelEventDate date;
        date.ChainId = lesson.ChainId;
        Progress().FinishEvent();
        Progress().StartEvent(date);
        Get<ITutorialsProgressProvider>().DeleteTutorial(lesson.NameType);
        while (Progress().LastLevel().LevelNumber != std::to_string(lesson.LevelNumber)) Progress().MoveNextLevel();
        Get<ILoadScreenPresenter>().LoadScene(SceneType::AlternativeLevels, KitchenNameType::None);
        SeeRoad();
        Get<ILoadScreenPresenter>().LoadScene(SceneType::Core, KitchenNameType::None);
        PassUntilThereIsAScene();
    }
    bool FollowLesson(Name lesson) {
        return PassUntil([this, lesson] {
            if (auto* screen = OpenLessonScreen()) Touch(TapThatIsAskedFor(*screen).Place);
            return IsLearned(lesson);
        });
    }
};

} // namespace

TEST_F(RoadLessons, ServeTheFirstGuestOfTheirLevel) {
    BeginToPlay();
    EnterLevel(FirstLevel);
    EnterRoad(0);
    for (const AlternativeLevelTutorialModel& lesson : Get<const AlternativeLevelTutorialConfig>().Tutorials) {
        SCOPED_TRACE(lesson.LevelNumber);
        Enter(lesson);
        ASSERT_TRUE(PassUntil([] { return OpenLessonScreen(); }));
        EXPECT_TRUE(FollowLesson(lesson.NameType));
        Pass(2);
        EXPECT_GT(Get<IKitchenWinConditionStrategy>().CurrentValue(), 0) << "the guest wanted this dish";
        EXPECT_TRUE(Get<IPauseAvailableProvider>().PauseAvailable());
        // The fish counts when its level is won, the waffle at once.
        Get<ILoadScreenPresenter>().LoadScene(SceneType::AlternativeLevels, KitchenNameType::None);
        SeeRoad();
        EXPECT_EQ(IsLearned(lesson.NameType), lesson.NameType == Name::AlternativeLevelsFirstLevelInIceCream);
    }
}
