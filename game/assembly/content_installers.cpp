#include "game/analytics/observers/remote_config_observer.h"
#include "game/assembly/installers.h"
#include "game/city/map/tile_map_resources.h"
#include "game/content/config/check_rules.h"
#include "game/content/download/download_bundles.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/content/download/network_state.h"
#include "game/content/loading/game_event_resources.h"
#include "game/content/loading/music_resources.h"
#include "game/content/loading/prefab_type_resources.h"
#include "game/content/loading/quest_icons.h"
#include "game/content/loading/resource_configs.h"
#include "game/content/loading/resources_facade.h"
#include "game/content/loading/resources_scene_loader.h"
#include "game/content/loading/restaurant_resources.h"
#include "game/content/loading/scene_preparers.h"
#include "game/content/loading/scene_resources.h"
#include "game/frame/log/log_files.h"
#include "game/frame/settings/shipped_config.h"
#include "game/frame/sound/sound_binding_config.h"
#include "game/scenes/scene_assets_preloader.h"
#include "game/scenes/start/remote_config.h"
#include "game/texts/localization_provider.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/window_prefabs.h"

void RemoteConfigsInstaller::InstallBindings(Container& container) {
    container.Bind<CheckRulesFacade>().ToItself();
    container.Bind<RemoteConfigFacadeAnalyticsObserver>().ToAll();
    container.Bind<RemoteConfigFacade>().ToAll();
}

namespace {

/// One part of what the designers have written into "config/resources".
template <class Part>
void BindPart(Container& container, const Part& part) {
    container.BindInstance(std::make_unique<const Part>(part)).ToItself();
}

void BindResourceConfigs(Container& container) {
    auto resources = ShippedConfig<ResourcesConfigAsset>("config/resources");
    BindPart(container, resources->GameEventsResourcesProvider);
    BindShippedConfig<CommonMusicResourcesConfig>(container, "config/music");
    BindPart(container, resources->KitchenCookingResourcesConfig);
    BindPart(container, resources->KitchenEnvironmentResourcesConfig);
    BindPart(container, resources->KitchenGarbageResourcesConfig);
    BindPart(container, resources->TileMapResourceConfig);
    BindPart(container, resources->AnimationsTileMapResourceConfig);
    BindPart(container, resources->TipsResourcesConfig);
    BindPart(container, resources->UIResourcesConfig);
    BindPart(container, resources->VisitorResourcesConfig);
}

void BindResourceProviders(Container& container) {
    container.Bind<CommonUIResourcesProvider>().To<ICommonUIResourcesProvider>();
    container.Bind<CommonMusicResourcesProvider>().To<ICommonMusicResourcesProvider>();
    container.Bind<GameEventResourcesProvider>().To<IGameEventResourcesProvider>();
    container.Bind<GameEventBundleDownloader>().ToAll();
    container.Bind<CoreMusicResourcesProvider>().To<ICoreMusicResourcesProvider>();
    container.Bind<CoreUIResourcesProvider>().To<ICoreUIResourcesProvider>();
    container.Bind<KitchenCookingResourcesProvider>().To<IKitchenCookingResourcesProvider>();
    container.Bind<KitchenEnvironmentResourcesProvider>().To<IKitchenEnvironmentResourcesProvider>();
    container.Bind<VisitorsResourcesProvider>().To<IVisitorsResourcesProvider>();
    container.Bind<TileMapAssetReferencesProvider>().To<ITileMapAssetReferencesProvider>();
    container.Bind<MetagameUIResourcesProvider>().To<IMetagameUIResourcesProvider>();
    container.Bind<TilesResourcesProvider>().To<ITilesResourcesProvider>();

    container.Bind<ResourceCoreScenePreparer>().ToAll();
    container.Bind<ResourceMetaScenePreparer>().ToAll();
    container.Bind<GlobalMapResourcesScenePrepare>().ToAll();
    container.Bind<ResourcesSceneFacade>().To<IResourcesSceneFacade>();
    container.Bind<ResourcesSceneLoader>().To<IResourcesSceneLoader>();
    container.Decorate<IResourcesSceneLoader, ResourcesSceneLoaderDecorator>();

    container.Bind<CommonResourcesProviderComposite>().To<ICommonResourcesProviderComposite>();
    container.Bind<MetaResourcesProviderComposite>().To<IMetaResourcesProviderComposite>();
    container.Bind<CoreResourcesProviderComposite>().To<ICoreResourcesProviderComposite>();
    container.Bind<GameEventsResourcesProviderComposite>().To<IGameEventsResourcesProviderComposite>();
    container.Bind<SceneAssetsPreloader>().ToItself();
}

void BindDownloads(Container& container) {
    container.Bind<DownloadBundlesFacade>().To<IDownloadBundlesFacade>();
    container.Bind<AsyncOperationMediator>().To<IAsyncOperationMediator>();
    container.Bind<RemoteBundlesAssetReferencesProvider>().To<IRemoteBundlesAssetsReferencesProvider>();
    container.Bind<KitchenResourcesStateProvider>().To<IKitchenResourcesStateProvider>();
    container.Bind<NextDownloadedKitchenProvider>().To<INextDownloadedKitchenProvider>();
}

} // namespace

void ResourceBindingsInstaller::InstallBindings(Container& container) {
    container.Bind<LocalizationProvider>().To<ILocalizationProvider>();
    container.Bind<PrefabTypeResourcesProvider>().To<IPrefabTypeResourcesProvider>();
    container.Bind<WindowPrefabProvider>().To<IWindowPrefabProvider>();
    container.Bind<PrefabFactory>().To<IPrefabFactory>();
    container.Bind<RestaurantResourcesProvider>().To<IRestaurantResourcesProvider>();
    BindShippedConfig<QuestSpriteBindingModelHolder>(container, "config/quest-icons");
    container.Bind<RunTimeQuestIconsSpriteProvider>().To<IQuestIconsSpriteProvider>();

    BindResourceConfigs(container);
    BindResourceProviders(container);
    BindDownloads(container);
}

void MemoryInstaller::InstallBindings(Container& container) {
    container.Bind<LogFileService>().ToAll();
    container.Bind<LogToFileSender>().ToAll().Eager();

    container.Bind<ResourcesProviderFacade>().ToItself();
    container.Bind<ResourcesPrefabProvider>().ToItself();
    container.Bind<LocalResourcesProvider>().ToAll();
    container.Bind<TileMapResourcesProvider>().ToAll();
    container.Bind<RuntimeResourcesRepository>().ToItself();

    container.Bind<NetworkStateProvider>().ToAll();
}
