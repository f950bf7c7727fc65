#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/assembly/null_forms/town.h"

void GameEventSystemInstaller::InstallBindings(Container& container) {
    container.Bind<NullGameEventLauncher>().To<IGameEventLauncher, INullForm>();
}
