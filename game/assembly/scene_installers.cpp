#include "engine/inject/container.h"
#include "game/alternative_levels/alternative_levels_scene_startup.h"
#include "game/analytics/observers/upgrade_observers.h"
#include "game/assembly/installers.h"
#include "game/assembly/null_forms/town.h"
#include "game/city/map/city_map_builder.h"
#include "game/city/map/city_map_tile_builder.h"
#include "game/city/map/meta_game_map.h"
#include "game/content/download/asset_bundle_cleaner.h"
#include "game/frame/basics/bad_word_filter.h"
#include "game/frame/time/timer_builders.h"
#include "game/frame/time/update_manager.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/booster_view_models.h"
#include "game/meta/level_gifts.h"
#include "game/meta/meta_progress_model.h"
#include "game/scenes/event_picture_scene_startup.h"
#include "game/scenes/global_map_scene_startup.h"
#include "game/scenes/main_meta_scene_startup.h"
#include "game/scenes/start/first_scene.h"
#include "game/scenes/start/start_scene_startup.h"
#include "game/storage/user_name_validator.h"
#include "game/ui/level_screens/level_card_model.h"

void StartSceneInstaller::InstallBindings(Container& container, Scene&) {
    SharedSceneInstaller::InstallBindings(container);
    container.Bind<AssetBundleCleaner>().To<IAssetBundleCleaner>();
    container.Bind<FirstSceneDefiner>().ToAll();
    container.Bind<StartSceneDefiner>().ToAll();
    container.Bind<StartSceneStartup>().ToAll();
}

void MetaSceneInstaller::InstallBindings(Container& container, Scene&) {
    SharedSceneInstaller::InstallBindings(container);
    container.Bind<NonPauseUpdateManager>().ToAll();
    container.Bind<MainUpdateManager>().ToAll();
    container.Bind<CustomTimerBuilder>().ToAll();
    container.Bind<NonPauseTimerBuilder>().ToAll();

    container.Bind<UserNameValidator>().ToAll();
    container.Bind<BadWordFilter>().ToAll();

    container.Bind<KitchenBoosterController>().To<IKitchenBoosterController>();
    container.Bind<BoosterViewDataModelFactory>().ToAll();
    container.Bind<LevelViewDataModelFactory>().ToAll();
    container.Bind<MetaProgressViewModelInformer>().ToAll();
    container.Bind<LevelGifts>().ToItself();
    UpgradeShopInstaller::InstallBindings(container);
    container.Bind<MetaUpgradeDishwareAnalyticsEventObserver>().To<IBaseUpgradeDishwareAnalyticsEventObserver>();

    container.Bind<NullInteractableTileStorage>().To<IInteractableTileStorage, INullForm>();
    container.Bind<NullQuestGroupTileBuilder>().To<IQuestGroupTileBuilder, INullForm>();
    container.Bind<NullMetaSceneCameraMovement>().To<IMetaSceneCameraMovementStrategy, INullForm>();
    container.Bind<MetaGameMap>().ToAll();
    container.Bind<CityMapTileBuilder>().To<ICityMapTileBuilder>();
    container.Bind<CityMapBuilder>().To<ICityMapBuilder>();
    container.Bind<CityMapResourcesLoadedListener>().ToAll();
    container.Bind<NullFollowCamera>().To<IFollowCamera, INullForm>();
    container.Bind<NullCustomizeGroupProvider>().To<ICustomizeGroupProvider, INullForm>();
    CityPeopleInstaller::InstallBindings(container);
    UIManagerBindingInstaller::BindMetagameDependencies(container);

    container.Bind<MainMetaSceneStartup>().ToAll();
}

void GlobalMapSceneInstaller::InstallBindings(Container& container, Scene&) {
    SharedSceneInstaller::InstallBindings(container);
    container.Bind<GlobalMapSceneStartup>().ToAll();
    UIManagerBindingInstaller::BindGlobalMapDependencies(container);
    container.Bind<UserNameValidator>().ToAll();
    container.Bind<BadWordFilter>().ToAll();
}

void EventPictureSceneInstaller::InstallBindings(Container& container, Scene&) {
    SharedSceneInstaller::InstallBindings(container);
    container.Bind<CustomTimerBuilder>().ToAll();
    container.Bind<MainUpdateManager>().ToAll();
    container.Bind<NullPictureRoomController>().To<IPictureRoomController, INullForm>();
    UIManagerBindingInstaller::BindPaintPictureDependencies(container);
    container.Bind<EventPictureSceneStartup>().ToAll();
}

void AlternativeLevelsSceneInstaller::InstallBindings(Container& container, Scene&) {
    SharedSceneInstaller::InstallBindings(container);
    container.Bind<MainUpdateManager>().ToAll();
    container.Bind<CustomTimerBuilder>().ToAll();
    container.Bind<BadWordFilter>().ToAll();
    UIManagerBindingInstaller::MainDependenciesBinding(container);
    container.Bind<AlternativeLevelsSceneStartup>().ToAll();
}
