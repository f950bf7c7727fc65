#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/frame/time/timer_view_storages.h"
#include "game/frame/time/update_manager.h"

void GlobalTimersInstaller::InstallBindings(Container& container) {
    container.Bind<ProjectAlwaysTickManager>().ToAll();
    container.Bind<ProxyTimerViewStorageComposite>().ToAll();
    container.Bind<GameEventProxyTimerViewStorage>().ToAll();
    container.Bind<ProxyTimerViewStorage<KitchenBoosterType>>().ToAll();
}
