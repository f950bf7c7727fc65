// In the place of the windows of the town: a view of it, with a button that leads to the next level.
#pragma once
#include "game/assembly/null_forms/null_form.h"
#include "game/ui/windows/window_controller.h"
#include "game/ui/windows/window_scenario.h"

class IGlobalMapAnalyticsEventObserver;
class IGlobalMapInformer;
class ILoadScreenPresenter;
class IShopInitializationStateProvider;
class LevelGifts;
class UiRect;

class NullTownScenarioFactory final : public BaseWindowScenarioFactory, public INullForm {
public:
    NullTownScenarioFactory(IWindowControllerProvider& windowControllerProvider,
                            IShopInitializationStateProvider& shop);

protected:
    const FactoryMethods& ScenarioFactoryMethod() const override { return _methods; }

private:
    FactoryMethods _methods;
};

struct NullTownWindowInfrastructure {
    IGlobalMapInformer& GlobalMap;
    IGlobalMapAnalyticsEventObserver& GlobalMapAnalytics;
    ILoadScreenPresenter& LoadScreenPresenter;
    ::LevelGifts& LevelGifts;
};

/// Hears the panel above it, and hands over the gifts that the player has passed.
class NullTownWindowController final : public WindowControllerOf<NullTownWindowInfrastructure>, public INullForm {
protected:
    void OnInitialized(const CustomObject& payload) override;

private:
    void OnPanelButton(WindowActionType action);
    void OnMapButton();
    void ShowGift(UiRect& gift);
};
