// In the place of what is still to come around the windows: the panel at the top of the screen, and the scenarios of
// the scenes. Any window can be opened and closed.
#pragma once
#include "game/frame/null_forms/null_form.h"
#include "game/meta/top_panel.h"
#include "game/ui/windows/window_controller.h"
#include "game/ui/windows/window_scenario.h"

class NullTopPanelControllerProxy final : public ITopPanelControllerProxy, public INullForm {
public:
    void SetWindow(WindowType) override {}
    void SetVisibleState(bool) override {}
    Event<WindowActionType>& OnButtonClick() override { return _onButtonClick; }
    void SetController(ITopPanelController&) override {}

private:
    Event<WindowActionType> _onButtonClick;
};

class NullTopPanelView final : public WindowView, public INullForm {
public:
    void Describe(auto& field) { WindowView::Describe(field); }
};
class NullTopPanelController final : public WindowController, public ITopPanelController, public INullForm {
public:
    void SetWindow(WindowType) override {}
    void SetVisibleState(bool) override {}
    Event<WindowActionType>& OnButtonClick() override { return _onButtonClick; }

private:
    Event<WindowActionType> _onButtonClick;
};

class NullWindowScenarioFactory final : public IWindowScenarioFactory, public INullForm {
public:
    explicit NullWindowScenarioFactory(IWindowControllerProvider& windowControllerProvider)
        : _windowControllerProvider(windowControllerProvider) {}
    std::unique_ptr<IWindowScenario> CreateWindowScenario(WindowScenarioType type) override;

private:
    IWindowControllerProvider& _windowControllerProvider;
};
