#include "game/city/global_map/global_map_window.h"

#include "engine/device/assets.h"
#include "engine/scene/component_class.h"
#include "game/analytics/town_analytics.h"
#include "game/city/global_map/global_map_informer.h"
#include "game/frame/scenes/load_scene.h"
#include "game/frame/sound/sound_provider.h"
#include "game/ui/shared_windows/settings_window.h"
#include "game/ui/windows/window_controller_factory.h"

using Window = WindowType;
using Action = WindowActionType;

COMPONENT(GlobalMapDistrictMarkerView)
WINDOW_CONTROLLER(GlobalMapView, GlobalMapViewController)

static const AssetKind<GlobalMapConfig> config("config/global-map");
static constexpr DistrictType OpenDistrict = DistrictType::CookingCity;

// ---- Markers

void GlobalMapDistrictMarkerView::UpdateView(const GlobalMapDistrictMarkerModel& model) {
    _titleText->SetKey(Format("wnd.{0}.title", _district));
    _glow->SetActive(model.IsCurrent);
    _normalBg->SetActive(model.IsAvailable);
    _disabledBg->SetActive(!model.IsAvailable);
    _awaitingBg->SetActive(!model.IsAvailable);
    _progressSlider->Object().SetActive(model.IsAvailable);
    float share = static_cast<float>(model.CurrentLevel) / static_cast<float>(std::max(model.MaxLevel, 1));
    _progressSlider->SetValueSilently(share);
    _progressText->SetText(Format("{0}/{1}", model.CurrentLevel, model.MaxLevel));
}

// ---- The window

void GlobalMapViewController::OnInitialized(const CustomObject&) {
    IProgressProvider& progress = Services().Progress;
    std::vector<GlobalMapDistrictMarkerView*> markers;
    View().Transform().FindAllBelow(markers);
    for (auto* marker : markers) {
        DistrictType district = marker->District();
        marker->UpdateView({.IsCurrent = district == progress.CurrentDistrict(),
                            .IsAvailable = district == OpenDistrict,
                            .CurrentLevel = progress.LastWonLevel(),
                            .MaxLevel = progress.MaxLevelInDistrict()});
        marker->Click().Subscribe(this, [this, district] { OnMarkerClick(district); });
    }
    Services().Sound.SettingsChanged().Subscribe(this, &GlobalMapViewController::OnSoundSettingsChanged);
    Services().Sound.PlaySound(SoundGroup::GlobalMap_Sea);
    Services().Analytics.OpenGlobalMap(progress.CurrentDistrict());
}

void GlobalMapViewController::OnSoundSettingsChanged() {
    if (Services().Sound.Sound() && !_isLeaving) Services().Sound.PlaySound(SoundGroup::GlobalMap_Sea);
}

void GlobalMapViewController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType == Action::CloseWindow)
        CloseMap();
    else
        WindowController::OnActionDone(args);
}

void GlobalMapViewController::OnMarkerClick(DistrictType district) {
    if (_isLeaving) return;
    Services().Analytics.DistrictMarkerClick(district != OpenDistrict);
    if (district == OpenDistrict) CloseMap();
}

void GlobalMapViewController::CloseMap() {
    if (std::exchange(_isLeaving, true)) return;
    Services().Sound.StopSound(SoundGroup::GlobalMap_Sea);
    Services().Analytics.CloseGlobalMap(Services().Progress.CurrentDistrict());
    Services().LoadScreenPresenter.LoadScene(SceneType::Meta, KitchenNameType::None);
}

// ---- Which window follows which

WINDOW_SCENARIO(GlobalMap, GlobalMapScenario)

void GlobalMapScenario::Execute(const CustomObject& customObject) {
    OnAddWindow(Window::GlobalMapView, customObject);
    UpdateState(WindowScenarioState::InProgress);
}

void GlobalMapScenario::InitializeActions() {
    AddOpening(Window::GlobalMapView, Action::ShowSettingsWindow, Window::Settings);
    AddSettingsActions(*this);
    AddClosing(Window::MessageWindow);
}
