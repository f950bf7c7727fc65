#include "game/alternative_levels/alternative_levels_scene_startup.h"

#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/path.h"
#include "game/alternative_levels/path_camera.h"
#include "game/frame/sound/sound_provider.h"
#include "game/scenes/start/start_screen_controller.h"
#include "game/ui/windows/ui_manager.h"

void AlternativeLevelsSceneStartup::BuildScene() {
    Start();
    _services.Sound.PlayMusic(KitchenNameType::None);
    if (_services.Progress.NeedShowScroll()) {
        _services.Path.InitRewardView(1);
        _services.FirstLook.PrepareScroll();
    } else if (_services.Progress.CanGiveCurrentReward()) {
        ExecuteRewardBehaviour();
    } else {
        ExecuteDefaultBehaviour();
    }
}

void AlternativeLevelsSceneStartup::ExecuteDefaultBehaviour() {
    _services.Path.SetCameraCurrentPosition();
    _services.Path.StartWatchRewardTap();
    _services.Path.ChangeMotoMarkActive(true);
    _services.Path.InitRewardView(_services.Progress.StageInfo().CurrentStage);
}

/// The chest that is about to be opened is still closed.
void AlternativeLevelsSceneStartup::ExecuteRewardBehaviour() {
    _services.Path.SetCameraCurrentPosition();
    _services.Path.ChangeMotoMarkActive(false);
    _services.Path.InitRewardView(_services.Progress.LastCompleteStage());
}

void AlternativeLevelsSceneStartup::NotifySignal(const SceneReadySignal& signal) {
    if (!signal.IsLoaded) return _services.Path.ExitScene();
    // At once, unless the game begins here: then after Play.
    if (signal.SceneType == SceneType::AlternativeLevels)
        _services.StartScreenController.AddPlayHandler(this, &AlternativeLevelsSceneStartup::Execute);
}

void AlternativeLevelsSceneStartup::Execute() {
    _services.StartScreenController.RemovePlayHandler(this, &AlternativeLevelsSceneStartup::Execute);
    if (!_services.Progress.NeedShowScroll()) return OpenWindows();
    _services.FirstLook.ShowCameraScroll([this] {
        _services.Progress.ActivateAlternativeLevelsEvent();
        OpenWindows();
        _services.UIManager.AddWindow(WindowType::AlternativeLevelInfoWindow, {});
        ExecuteDefaultBehaviour();
    });
}

void AlternativeLevelsSceneStartup::OpenWindows() {
    _services.UIManager.ExecuteDefaultScenario(WindowScenarioType::AlternativeLevelsMain);
}
