#include "game/scenes/scene_startup.h"

#include "game/content/loading/prefab_type_resources.h"
#include "game/scenes/preload_scene_controller.h"
#include "game/ui/windows/window_prefabs.h"

void BaseSceneStartup::Initialize() { _preloadSceneController.Initialize(_sceneType); }

void BaseSceneStartup::Start() {
    _windowPrefabProvider.Init(_sceneType);
    _prefabTypeResourcesProvider.Init(_sceneType);
}

void BaseSceneStartup::NotifySignal(const SceneResourceLoadSignal& signal) {
    if (signal.SceneType == _sceneType) BuildScene();
}
