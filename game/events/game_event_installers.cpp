#include "engine/inject/container.h"
#include "game/frame/installers/installers.h"
#include "game/frame/null_forms/town.h"

void GameEventSystemInstaller::InstallBindings(Container& container) {
    container.Bind<NullGameEventLauncher>().To<IGameEventLauncher, INullForm>();
}
