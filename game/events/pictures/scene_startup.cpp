#include "game/events/pictures/scene_startup.h"

#include "engine/device/reachability.h"
#include "game/content/loading/game_event_availability.h"
#include "game/content/loading/resource_configs.h"
#include "game/events/game_event_launcher.h"
#include "game/events/pictures/room.h"
#include "game/frame/sound/sound_provider.h"
#include "game/scenes/start/start_screen_controller.h"
#include "game/ui/windows/ui_manager.h"

bool PicturesFirstScene::NeedLoad() {
    return _availability.IsNeedShowPaintPicture() &&
           _availability.IsAvailableForRun(GameEventType::PaintPictures, DateTime()) &&
           _reachability.State() != ReachabilityState::None;
}

PaintPictureScenePrepare::PaintPictureScenePrepare(ICommonResourcesProviderComposite& common,
                                                   IGameEventsResourcesProviderComposite& gameEvents,
                                                   const GameEventsResourcesConfigAsset& config, Modules modules)
    : BaseResourceScenePreparer(std::move(modules)), _common(common), _gameEvents(gameEvents) {
    const GameEventResourcesContainer* container = config.GetResourcesContainerForEvent(GameEventType::PaintPictures);
    if (container) _ownResources[ResourcesProviderType::PaintPicture] = container->SceneResources;
}

Task<std::vector<AssetGroups>> PaintPictureScenePrepare::PrepareResourcesToCombine() {
    std::vector<AssetGroups> groups{_ownResources};
    groups.push_back(co_await _common.GetAssetReferences());
    groups.push_back(co_await _gameEvents.GetAssetReferences());
    co_return groups;
}

void EventPictureSceneStartup::BuildScene() {
    Start();
    _services.Sound.PlayMusic(KitchenNameType::None); // as in the town
    StartTask(this, EnterRoom());
}

Task<> EventPictureSceneStartup::EnterRoom() {
    co_await _services.Events.UpdateGameEventsAfterDownload();
    _services.Room.EnterRoom();
}

void EventPictureSceneStartup::NotifySignal(const SceneReadySignal&) {
    // At once, unless the game begins here: then after Play.
    _services.StartScreenController.AddPlayHandler(this, &EventPictureSceneStartup::OpenWindow);
}

void EventPictureSceneStartup::OpenWindow() {
    _services.StartScreenController.RemovePlayHandler(this, &EventPictureSceneStartup::OpenWindow);
    _services.UIManager.ExecuteDefaultScenario(WindowScenarioType::PaintPicturesMainWindow);
}
