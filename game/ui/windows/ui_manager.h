// Opens and closes the windows of a scene.
#pragma once
#include "game/ui/windows/window_scenario_type.h"
#include "game/ui/windows/window_type.h"

class IUIManager {
public:
    virtual ~IUIManager() = default;
    virtual void ExecuteDefaultScenario(WindowScenarioType scenarioType) = 0;
    virtual void CreateTopPanel(WindowType windowType) = 0;
};

/// Stands for the manager of whatever scene runs.
class IUIManagerProxy : public virtual IUIManager {};
