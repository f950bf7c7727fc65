// The map of the world: its districts lie in the sea, each with a marker. One of them is open, the town; a tap on it
// leads back there, as the button does. All others are still to come.
#pragma once
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/names/district_type.h"
#include "game/ui/windows/window_controller.h"
#include "game/ui/windows/window_scenario.h"

class IGlobalMapAnalyticsEventObserver;
class ILoadScreenPresenter;
class IProgressProvider;
class ISoundProvider;

struct GlobalMapDistrictMarkerModel {
    bool IsCurrent = false; // the player is there
    bool IsAvailable = false;
    int CurrentLevel = 0, MaxLevel = 0; // how many levels of the district are won, and how many there are
};

class GlobalMapDistrictMarkerView final : public Component {
public:
    DistrictType District() const { return _district; }
    void UpdateView(const GlobalMapDistrictMarkerModel& model);
    Event<>& Click() { return _button->Clicked; }

    void Describe(auto& field) {
        field("District", _district, Required);
        field("Title", _titleText, Required);
        field("Glow", _glow, Required);
        field("Normal", _normalBg, Required);
        field("Disabled", _disabledBg, Required);
        field("Awaiting", _awaitingBg, Required);
        field("Progress", _progressSlider, Required);
        field("ProgressText", _progressText, Required);
        field("Button", _button, Required);
    }

private:
    DistrictType _district = DistrictType::UndefinedCity;
    Ref<Label> _titleText, _progressText;
    Ref<SceneObject> _glow, _normalBg, _disabledBg, _awaitingBg;
    Ref<Slider> _progressSlider;
    Ref<Button> _button;
};

struct GlobalMapInfrastructure {
    IProgressProvider& Progress;
    ISoundProvider& Sound;
    ILoadScreenPresenter& LoadScreenPresenter;
    IGlobalMapAnalyticsEventObserver& Analytics;
};

class GlobalMapViewController final : public WindowControllerOf<GlobalMapInfrastructure> {
protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void OnMarkerClick(DistrictType district);
    void OnSoundSettingsChanged();
    void CloseMap();

    bool _isLeaving = false;
};

/// The map, and the settings that can be opened from it.
class GlobalMapScenario final : public WindowScenario {
public:
    struct Services {
        IWindowControllerProvider& Windows;
    };
    explicit GlobalMapScenario(Services services) : WindowScenario(WindowScenarioType::GlobalMap, services.Windows) {}
    void Execute(const CustomObject& customObject) override;

protected:
    void InitializeActions() override;
};
