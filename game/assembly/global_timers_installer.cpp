#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/frame/time/keyed_timer_views.h"
#include "game/frame/time/update_manager.h"
#include "game/names/kitchen_booster_type.h"

void GlobalTimersInstaller::InstallBindings(Container& container) {
    container.Bind<ProjectAlwaysTickManager>().ToAll();
    container.Bind<ProxyTimerViewStorage<KitchenBoosterType>>().ToItself(); // of the endless boosters
}
