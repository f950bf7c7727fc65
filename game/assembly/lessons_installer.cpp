#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/lessons/lesson_choice.h"
#include "game/lessons/quest_reminder.h"
#include "game/tutorials/tutorials_progress.h"

void LessonsInstaller::InstallBindings(Container& container) {
    container.Bind<TutorialsProgressProvider>().ToAll();
    container.Bind<RemindTutorialChecker>().ToAll();
    container.Bind<TutorialFacade>().ToAll();
}
