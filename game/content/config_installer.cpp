#include "game/content/main_config.h"
#include "game/content/servers_config.h"
#include "game/frame/basics/autoload_config.h"
#include "game/frame/installers/installers.h"
#include "game/frame/installers/shipped_config.h"
#include "game/frame/log/enable_log_checkers.h"
#include "game/frame/null_forms/town.h"
#include "game/frame/scenes/scenes_config.h"
#include "game/frame/time/server_time.h"

void ConfigInstaller::InstallBindings(Container& container) {
    BindShippedConfig<AutoloadConfigAsset>(container, "config/autoload");
    container.BindInstance(std::make_unique<MainConfig>(*ShippedConfig<MainConfig>("config/main"))).ToItself();
    BindShippedConfig<GameUrlsConfigModel>(container, "config/urls");
    BindShippedConfig<KitchenLogEnableSettings>(container, "config/log");
    BindShippedConfig<ScenesConfig>(container, "config/scenes");
    BindShippedConfig<ServersConfig>(container, "config/servers");

    container.Bind<ServerTimeProvider>().ToAll();

    container.Bind<NullGameEventAvailabilityProvider>().To<IGameEventAvailabilityProvider, INullForm>();
}
