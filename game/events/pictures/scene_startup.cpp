#include "game/events/pictures/scene_startup.h"

#include "engine/device/reachability.h"
#include "game/content/download/game_event_availability.h"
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

void EventPictureSceneStartup::BuildScene() {
    Start();
    _soundProvider.PlayMusic(KitchenNameType::None); // as in the town
    StartTask(this, EnterRoom(*this));
}

Task<> EventPictureSceneStartup::EnterRoom(EventPictureSceneStartup& startup) {
    co_await startup._gameEventLauncher.UpdateGameEventsAfterDownload();
    startup._pictureRoomController.EnterRoom();
}

void EventPictureSceneStartup::NotifySignal(const SceneReadySignal&) {
    _startScreenController.AddPlayHandler(this, &EventPictureSceneStartup::OpenWindow); // at once after Play
}

void EventPictureSceneStartup::OpenWindow() {
    _startScreenController.RemovePlayHandler(this, &EventPictureSceneStartup::OpenWindow);
    _uiManager.ExecuteDefaultScenario(WindowScenarioType::PaintPicturesMainWindow);
}
