#include "game/scenes/scene_startup.h"

#include "game/content/loading/prefab_type_resources.h"
#include "game/scenes/preload_scene_controller.h"
#include "game/ui/windows/window_prefabs.h"

void BaseSceneStartup::Initialize() { _loading.Scenes.Initialize(_sceneType); }

void BaseSceneStartup::Start() {
    _loading.Windows.Init(_sceneType);
    _loading.Pieces.Init(_sceneType);
}

void BaseSceneStartup::NotifySignal(const SceneResourceLoadSignal& signal) {
    if (signal.SceneType == _sceneType) BuildScene();
}
