// In the place of what is still to come around the windows: the scenarios of the scenes. Any window can be opened and
// closed.
#pragma once
#include "game/assembly/null_forms/null_form.h"
#include "game/ui/windows/window_scenario.h"

class NullWindowScenarioFactory final : public IWindowScenarioFactory, public INullForm {
public:
    explicit NullWindowScenarioFactory(IWindowControllerProvider& windowControllerProvider)
        : _windowControllerProvider(windowControllerProvider) {}
    std::unique_ptr<IWindowScenario> CreateWindowScenario(WindowScenarioType type) override;

private:
    IWindowControllerProvider& _windowControllerProvider;
};
