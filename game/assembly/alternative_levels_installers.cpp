#include "engine/inject/container.h"
#include "game/alternative_levels/alternative_levels_scene_startup.h"
#include "game/assembly/installers.h"
#include "game/frame/basics/bad_word_filter.h"
#include "game/frame/time/timer_builders.h"
#include "game/frame/time/update_manager.h"

void AlternativeLevelsSceneInstaller::InstallBindings(Container& container, Scene&) {
    SharedSceneInstaller::InstallBindings(container);
    container.Bind<MainUpdateManager>().ToAll();
    container.Bind<CustomTimerBuilder>().ToAll();
    container.Bind<BadWordFilter>().ToAll();
    UIManagerBindingInstaller::MainDependenciesBinding(container);
    container.Bind<AlternativeLevelsSceneStartup>().ToAll();
}
