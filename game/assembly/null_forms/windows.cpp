#include "game/assembly/null_forms/windows.h"

namespace {
class NullWindowScenario final : public WindowScenario {
public:
    using WindowScenario::WindowScenario;
    void Execute(const CustomObject&) override { UpdateState(WindowScenarioState::InProgress); }

protected:
    void InitializeActions() override {
        for (WindowType type : ValuesOf<WindowType>())
            AddAction(type, WindowActionType::CloseWindow, [this] { CloseCurrentWindow(); });
        AddAction(WindowType::DownloadBundleWindow, WindowActionType::DownloadBundleWindow_Error,
                  [this](const WindowActionArgs& args) { OnAddWindow(WindowType::MessageWindow, args.CustomObject); });
    }
};
} // namespace

std::unique_ptr<IWindowScenario> NullWindowScenarioFactory::CreateWindowScenario(WindowScenarioType type) {
    auto scenario = std::make_unique<NullWindowScenario>(type, _windowControllerProvider);
    scenario->Prepare();
    return scenario;
}
