#include "game/content/ui_resources_config.h"
#include "game/frame/installers/installers.h"
#include "game/frame/installers/shipped_config.h"
#include "game/frame/log/log_files.h"
#include "game/frame/null_forms/content.h"
#include "game/frame/null_forms/windows.h"
#include "game/frame/scenes/scene_assets_preloader.h"
#include "game/frame/sound/music_resources.h"
#include "game/frame/sound/sound_binding_config.h"
#include "game/frame/texts/localization_provider.h"

void RemoteConfigsInstaller::InstallBindings(Container& container) {
    container.Bind<NullRemoteConfigFacade>().To<IRemoteConfigFacade, INullForm>();
}

void ResourceBindingsInstaller::InstallBindings(Container& container) {
    container.Bind<LocalizationProvider>().To<ILocalizationProvider>();
    container.Bind<NullPrefabTypeResourcesProvider>().To<IPrefabTypeResourcesProvider, INullForm>();
    container.Bind<NullWindowPrefabProvider>().To<IWindowPrefabProvider, INullForm>();
    container.Bind<NullRestaurantResourcesProvider>().To<IRestaurantResourcesProvider, INullForm>();

    BindShippedConfig<CommonMusicResourcesConfig>(container, "config/music");
    BindShippedConfig<UIResourcesConfig>(container, "config/ui-resources");

    container.Bind<CommonMusicResourcesProvider>().To<ICommonMusicResourcesProvider>();
    container.Bind<CoreMusicResourcesProvider>().To<ICoreMusicResourcesProvider>();
    container.Bind<NullResourcesSceneFacade>().To<IResourcesSceneFacade, INullForm>();
    container.Bind<SceneAssetsPreloader>().ToAll();

    container.Bind<NullKitchenResourcesStateProvider>().To<IKitchenResourcesStateProvider, INullForm>();
}

void MemoryInstaller::InstallBindings(Container& container) {
    container.Bind<LogFileService>().ToAll();
    container.Bind<LogToFileSender>().ToAll().Eager();
    container.Bind<NullLocalResourcesProvider>().To<ILocalResourcesProvider, INullForm>();
}
