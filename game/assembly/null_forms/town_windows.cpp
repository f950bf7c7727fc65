#include "game/assembly/null_forms/town_windows.h"

#include "game/economy/shop_window_models.h"
#include "game/level/level_hold.h"
#include "game/ui/shared_windows/message_window.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

using Window = WindowType;
using Action = WindowActionType;

WINDOW_CONTROLLER(MetagameMainWindow, NullTownWindowController)
WINDOW_CONTROLLER(BuyBoosterWindow, NullBuyBoosterWindowController)

// ---- Which window follows which

namespace {

class NullTownScenario final : public WindowScenario {
public:
    explicit NullTownScenario(IWindowControllerProvider& windows)
        : WindowScenario(WindowScenarioType::MetagameMainWindow, windows) {}
    void Execute(const CustomObject&) override {
        OnAddWindow(Window::MetagameMainWindow);
        UpdateState(WindowScenarioState::InProgress);
    }

protected:
    void InitializeActions() override {
        for (Window type : ValuesOf<Window>()) AddAction(type, Action::CloseWindow, [this] { CloseCurrentWindow(); });
        Opening(Window::MetagameMainWindow, Action::OnAddMetagameWindowOpenSelectLevelWindow,
                Window::SelectLevelWindow);
        Opening(Window::MetagameMainWindow, Action::ShowHealthPointsWindow, Window::HealthPointWindow);
        Opening(Window::SelectLevelWindow, Action::ShowInfo, Window::BoostersInfoWindow);
        Opening(Window::DownloadBundleWindow, Action::DownloadBundleWindow_Error, Window::MessageWindow);
        Opening(Window::HealthPointWindow, Action::VideoAdShowFailed, Window::MessageWindow);
        Replacing(Window::SelectLevelWindow, Action::DownloadBundleWindow_Show, Window::DownloadBundleWindow);
        Replacing(Window::DownloadBundleWindow, Action::SelectLevelWindowShowWindow, Window::SelectLevelWindow);
        Replacing(Window::HealthPointWindow, Action::HealthWindowLetsGoBtnClick, Window::SelectLevelWindow);
        AddAction(Window::HealthPointWindow, Action::HealthWindowLetsGoBtnClickFromSelectLevel,
                  [this] { CloseCurrentWindow(); });
        AddAction(Window::SelectLevelWindow, Action::SelectLevelWindowNotEnoughHealthPoints,
                  [this] { OnAddWindow(Window::HealthPointWindow, CustomObject(true)); });
        AddAction(Window::SelectLevelWindow, Action::SelectLevelWindowBuyBooster,
                  [this](const WindowActionArgs& args) { BuyBooster(args.CustomObject); });
        for (auto [from, action] : {std::pair{Window::MetagameMainWindow, Action::ShowGemsShop},
                                    std::pair{Window::HealthPointWindow, Action::BuyHealthPointsTrue}})
            AddAction(from, action,
                      [this] { OnAddWindow(Window::MessageWindow, CustomObject(MessageWindowModel::NoInternet())); });
    }

private:
    void Opening(Window from, Action action, Window next) {
        AddAction(from, action, [this, next](const WindowActionArgs& args) { OnAddWindow(next, args.CustomObject); });
    }
    void Replacing(Window from, Action action, Window next) {
        AddAction(from, action, [this, next](const WindowActionArgs& args) {
            CloseCurrentWindow();
            OnAddWindow(next, args.CustomObject);
        });
    }
    void BuyBooster(const CustomObject& payload) {
        if (KitchenBoosterType booster; payload.TryGetValue(booster))
            OnAddWindow(Window::BuyBoosterWindow,
                        CustomObject(BuyBoosterWindowModel{Window::SelectLevelWindow, booster}));
    }
};

} // namespace

NullTownScenarioFactory::NullTownScenarioFactory(IWindowControllerProvider& windowControllerProvider) {
    _methods[WindowScenarioType::MetagameMainWindow] = [&windowControllerProvider] {
        return std::make_unique<NullTownScenario>(windowControllerProvider);
    };
}

// ---- The windows

void NullTownWindowController::OnInitialized(const CustomObject&) {
    Infrastructure().TopPanelController.OnButtonClick().SubscribeKeyed(this, &NullTownWindowController::OnPanelButton);
    Infrastructure().TopPanelController.SetVisibleState(true); // the first scene may be the town
}

/// Meant for the window in front.
void NullTownWindowController::OnPanelButton(WindowActionType action) {
    if (IsVisible()) OnActionDone(CreateArgs(action));
}

void NullBuyBoosterWindowController::OnInitialized(const CustomObject&) {
    if (Services().Level) LevelHold(Services().PauseAvailableProvider, Services().UpdateManager).Begin();
}
