#include "game/scenes/event_picture_scene_startup.h"

#include "game/events/game_event_launcher.h"
#include "game/events/picture_room.h"
#include "game/scenes/start/start_screen_controller.h"
#include "game/ui/windows/ui_manager.h"

void EventPictureSceneStartup::BuildScene() {
    Start();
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
