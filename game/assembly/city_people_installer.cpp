#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/city/paths/path.h"
#include "game/city/paths/path_finder.h"
#include "game/city/people/character_behaviours.h"
#include "game/city/people/character_runner.h"
#include "game/city/people/character_task_executor.h"
#include "game/city/people/characters_on_scene.h"

void CityPeopleInstaller::InstallBindings(Container& container) {
    container.Bind<MetaGamePathProvider>().ToItself();
    container.Bind<PathPointProviderFacade>().ToItself();
    container.Bind<CharacterOnSceneProvider>().To<ICharacterProvider>();
    container.Bind<QuestBehaviourCommandConditionChecker>().To<IQuestBehaviourCommandConditionChecker>();
    container.Bind<TaskProviderComposite>().ToItself();
    container.Bind<CharacterTaskExecutorFacade>().To<IQuestScenarioTaskExecutor>().ToItself();
    container.Bind<CharacterRunnerVisitor>().To<ICharacterRunnerVisitor>();
}
