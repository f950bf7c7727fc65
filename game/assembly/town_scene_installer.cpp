#include "engine/inject/container.h"
#include "engine/scene/scene.h"
#include "game/analytics/observers/upgrade_observers.h"
#include "game/assembly/installers.h"
#include "game/city/buildings/bonus_bubbles.h"
#include "game/city/buildings/building_styles.h"
#include "game/city/buildings/customize_group.h"
#include "game/city/buildings/interactable_tiles.h"
#include "game/city/buildings/quest_group_tile_builder.h"
#include "game/city/buildings/restaurant_position.h"
#include "game/city/buildings/state_tile_visitor.h"
#include "game/city/buildings/user_state_group_progress.h"
#include "game/city/camera/camera_movement.h"
#include "game/city/camera/camera_touch.h"
#include "game/city/camera/camera_zoom.h"
#include "game/city/camera/city_camera.h"
#include "game/city/camera/follow_camera.h"
#include "game/city/global_map/global_map_informer.h"
#include "game/city/map/city_map_builder.h"
#include "game/city/map/city_map_tile_builder.h"
#include "game/city/map/meta_game_map.h"
#include "game/city/paths/path.h"
#include "game/city/paths/path_finder.h"
#include "game/city/people/character_behaviours.h"
#include "game/city/people/character_runner.h"
#include "game/city/people/character_task_executor.h"
#include "game/city/people/characters_on_scene.h"
#include "game/frame/settings/shipped_config.h"
#include "game/frame/time/timer_builders.h"
#include "game/frame/time/update_manager.h"
#include "game/lessons/town_lessons_start.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/booster_view_models.h"
#include "game/meta/level_gifts.h"
#include "game/meta/meta_progress_model.h"
#include "game/meta/restaurant_opening.h"
#include "game/scenes/main_meta_scene_startup.h"
#include "game/story/chapters.h"
#include "game/story/command_strategies.h"
#include "game/story/quest_book.h"
#include "game/story/quest_progress_store.h"
#include "game/story/quest_startup.h"
#include "game/story/start_dialogue.h"
#include "game/ui/level_screens/level_card_model.h"
#include "game/ui/story/dialogue_execution.h"
#include "game/ui/story/quest_book_greeting.h"

namespace {

/// It hears of each finger before anything that stands in the city does: who catches the running city means no house.
void BindCityCamera(Container& container, Scene& scene) {
    container.BindInstance(*scene.FindObject("Camera")->Find<CityCamera>()).ToItself();
    container.Bind<CameraMovementStrategy>().ToAll();
    container.Bind<CameraZoomTweenStrategy>().To<ICameraZoomStrategy>();
    container.Bind<CameraTouchEventObserver>().ToItself().Eager();
    container.Bind<FollowCameraFacade>().ToAll().ToItself();
}

void BindPeople(Container& container) {
    container.Bind<MetaGamePathProvider>().ToItself();
    container.Bind<PathPointProviderFacade>().ToItself();
    container.Bind<CharacterOnSceneProvider>().To<ICharacterProvider>();
    container.Bind<QuestBehaviourCommandConditionChecker>().To<IQuestBehaviourCommandConditionChecker>();
    container.Bind<TaskProviderComposite>().ToItself();
    container.Bind<CharacterTaskExecutorFacade>().To<IQuestScenarioTaskExecutor>().ToItself();
    container.Bind<CharacterRunnerVisitor>().To<ICharacterRunnerVisitor>();
}

void BindDialogues(Container& container) {
    BindShippedConfig<DialogueBacksModelHolder>(container, "config/dialogue-backs");
    container.Bind<DialogueViewProxy>().To<IDialogueViewProxy>().ToItself();
    container.Bind<DialogueCommandExecutionStrategy>().To<IDialogueCommandExecutionStrategy>();
}

void BindBuildings(Container& container) {
    container.Bind<UserStateGroupProgressFacade>().ToAll();
    container.Bind<CustomizeGroupProvider>().ToItself();
    container.Bind<CustomizeGroupBuilder>().ToItself();
    container.Bind<ChangeStateTileVisitor>().ToAll();
    container.Bind<GetBonusBubblesController>().ToItself();
    container.Bind<CustomizeTilesBonusTimeObserver>().ToAll().ToItself();
    // A finger that takes the coins of a bubble does nothing else.
    container.Bind<CustomizeTilesTapObserver>().ToItself().Eager();
    container.Bind<InteractableTilesAnimationObserver>().ToAll().ToItself();
    container.Bind<CustomizeGroupVIewChangeVisitor>().ToItself();
    container.Bind<RestaurantPositionProvider>().ToAll();
    container.Bind<KitchenMetadataProvider>().ToAll();
}

/// Each strategy carries out one type of their commands.
void BindQuests(Container& container) {
    container.Bind<ChangeStateCommandStrategy>().ToAll().ToItself();
    container.Bind<MoveCameraToPointCommandExecutionStrategy>().ToAll();
    container.Bind<ChangeNameCommandExecutionStrategy>().ToAll();
    container.Bind<CharacterScenarioCommandExecutionStrategy>().ToAll();
    container.Bind<RemoveCharacterCommandExecutionStrategy>().ToAll();
    container.Bind<QuestProgressSaver>().ToAll();
    container.Bind<ChapterProgressFacade>().ToAll();
    container.Bind<QuestBookInformer>().ToAll().ToItself();
    container.Bind<QuestBookInfoProvider>().ToAll().ToItself();
    container.Bind<QuestBookGreeting>().ToAll();
    container.Bind<StoryLineQuestStartupService>().ToAll();
    container.Bind<MetaGameStartDialogAutoRun>().ToAll();
    container.Bind<MetaGameTutorialAutoRun>().ToAll();
}

} // namespace

void MetaSceneInstaller::InstallBindings(Container& container, Scene& scene) {
    SharedSceneInstaller::InstallBindings(container);
    container.Bind<MainUpdateManager>().ToAll();
    container.Bind<CustomTimerBuilder>().ToAll();

    container.Bind<KitchenBoosterController>().To<IKitchenBoosterController>();
    container.Bind<BoosterViewDataModelFactory>().ToAll();
    container.Bind<LevelViewDataModelFactory>().ToItself();
    container.Bind<MetaProgressViewModelInformer>().ToAll();
    container.Bind<LevelGifts>().ToItself();
    container.Bind<RestaurantOpening>().ToItself();
    UpgradeShopInstaller::InstallBindings(container);
    container.Bind<MetaUpgradeDishwareAnalyticsEventObserver>().To<IBaseUpgradeDishwareAnalyticsEventObserver>();

    container.Bind<MetaGameMap>().ToItself();
    container.Bind<CityMapTileBuilder>().ToItself();
    container.Bind<CityMapBuilder>().To<ICityMapBuilder>();
    container.Bind<CityMapResourcesLoadedListener>().ToAll();
    container.Bind<GlobalMapInformer>().To<IGlobalMapInformer>();
    BindCityCamera(container, scene);
    BindBuildings(container);
    BindPeople(container);
    BindDialogues(container);
    BindQuests(container);
    UIManagerBindingInstaller::BindMetagameDependencies(container);

    container.Bind<MainMetaSceneStartup>().ToAll();
}
