#include "game/assembly/null_forms/windows.h"

#include "game/ui/shared_windows/settings_window.h"

namespace {
class NullWindowScenario final : public WindowScenario {
public:
    using WindowScenario::WindowScenario;
    void Execute(const CustomObject&) override { UpdateState(WindowScenarioState::InProgress); }

protected:
    void InitializeActions() override {
        for (WindowType type : ValuesOf<WindowType>()) AddClosing(type);
        AddOpening(WindowType::DownloadBundleWindow, WindowActionType::DownloadBundleWindow_Error,
                   WindowType::MessageWindow);
        AddSettingsActions(*this);
    }
};
} // namespace

std::unique_ptr<IWindowScenario> NullWindowScenarioFactory::CreateWindowScenario(WindowScenarioType type) {
    auto scenario = std::make_unique<NullWindowScenario>(type, _windowControllerProvider);
    scenario->Prepare();
    return scenario;
}
