#include "game/scenes/global_map_scene_startup.h"

#include "game/ui/windows/ui_manager.h"

void GlobalMapSceneStartup::NotifySignal(const SceneReadySignal& signal) {
    if (FoundationExtension::IsSceneLoaded(signal, SceneType::GlobalMap))
        _uiManager.ExecuteDefaultScenario(WindowScenarioType::GlobalMap);
}
