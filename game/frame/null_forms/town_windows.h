// In the place of the windows of the town: a view of it, with a button that leads to the next level. The shops are
// still closed.
#pragma once
#include "game/frame/null_forms/null_form.h"
#include "game/ui/windows/window_controller.h"
#include "game/ui/windows/window_scenario.h"

class NullTownScenarioFactory final : public BaseWindowScenarioFactory, public INullForm {
public:
    explicit NullTownScenarioFactory(IWindowControllerProvider& windowControllerProvider);

protected:
    const FactoryMethods& ScenarioFactoryMethod() const override { return _methods; }

private:
    FactoryMethods _methods;
};

/// Hears the panel above it.
class NullTownWindowController final : public WindowController, public INullForm {
protected:
    void Initialize(const CustomObject& customObject, IWindowInfrastructure& infrastructure,
                    SceneObject& parent) override;

private:
    void OnPanelButton(WindowActionType action);
};

/// Boosters are not sold yet. Over a level it stops the game, as a shop does.
class NullBuyBoosterWindowController final : public WindowController, public INullForm {
protected:
    void Initialize(const CustomObject& customObject, IWindowInfrastructure& infrastructure,
                    SceneObject& parent) override;
};
