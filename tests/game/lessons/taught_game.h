// A game in which lessons are still to be had. The player does what they ask, or whatever he likes.
#pragma once
#include "engine/ui/canvas.h"
#include "game/kitchen/dishes/dishware_composite.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/lessons/lesson_window.h"
#include "game/tutorials/tutorials_progress.h"
#include "game/ui/windows/ui_manager.h"
#include "game/ui/windows/window_controller.h"
#include "game/ui/windows/window_controller_factory.h"
#include "tests/game/played_game.h"
#include "tools/playing/lesson_screens.h"

struct TaughtGame : PlayedGame {
    static bool IsLearned(TutorialNameType lesson) {
        return Services().Get<ITutorialsProgressProvider>().IsTutorialComplete(lesson);
    }
    /// Also after the next start.
    static bool IsSaved(TutorialNameType lesson) {
        TutorialsProgressProvider afterRestart(Services().Get<ICompletedTutorialsDataTableProvider>());
        return afterRestart.IsTutorialComplete(lesson);
    }
    static bool IsTaught() {
        return Get<IUIManager>().GetCurrentWindowScenario() != WindowScenarioType::KitchenGameplay;
    }
    static bool CanPause() { return Get<IPauseAvailableProvider>().PauseAvailable(); }
    static DishwareController& Slot(KitchenDishware dishware, size_t slot = 0) {
        return *Get<IDishwareControllersProvider>().FindSlot(dishware, slot);
    }
    static const std::vector<Visitor>& Guests() { return Get<IVisitorEntityStorage>().Visitors(); }

    /// As far as the first screen of its lesson.
    void BeginLesson(int level, TutorialNameType lesson) {
        VisitLevel(level, {lesson});
        PassUntilThereIsAScene();
        ASSERT_TRUE(PassUntil([] { return Screen(); }));
    }
    /// What a lesson shows now; null while the game is the player's.
    static const TutorialWindowView* Screen() { return OpenLessonScreen(); }
    void DoWhatItAsks() {
        LessonTap tap = TapThatIsAskedFor(*Screen());
        Touch(tap.Place);
        if (tap.IsDouble) Touch(tap.Place);
    }
    void FollowLesson() {
        ASSERT_TRUE(PassUntil([this] {
            if (Screen()) DoWhatItAsks();
            return !IsTaught();
        }));
    }
};
