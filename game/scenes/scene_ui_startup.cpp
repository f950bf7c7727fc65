#include "game/scenes/scene_ui_startup.h"

#include "game/ui/windows/ui_manager_proxy.h"

void MetaSceneReadyStartup::Execute() {
    _uiManager.CreateTopPanel(WindowType::MetaTopPanel);
    _uiManager.ExecuteDefaultScenario(WindowScenarioType::MetagameMainWindow);
}
