// In the place of the window system: no window opens.
#pragma once
#include "game/frame/null_forms/null_form.h"
#include "game/ui/windows/ui_manager.h"
#include "game/ui/windows/window_prefabs.h"

class NullUIManager final : public IUIManager, public INullForm {
public:
    void ExecuteDefaultScenario(WindowScenarioType) override {}
    void CreateTopPanel(WindowType) override {}
};
class NullUIManagerProxy final : public IUIManagerProxy, public INullForm {
public:
    void ExecuteDefaultScenario(WindowScenarioType) override {}
    void CreateTopPanel(WindowType) override {}
};
class NullWindowPrefabProvider final : public IWindowPrefabProvider, public INullForm {
public:
    void Init(SceneType) override {}
};
