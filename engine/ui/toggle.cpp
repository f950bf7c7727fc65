#include "engine/ui/toggle.h"

#include "engine/device/sound.h"
#include "engine/scene/component_class.h"

COMPONENT(Toggle)
COMPONENT(ToggleGroup)

void Toggle::OnCreated() {
    Control::OnCreated();
    ShowState();
}

void Toggle::ShowState() {
    if (_on) _on->SetActive(_isOn);
    if (_off) _off->SetActive(!_isOn);
}

void Toggle::SetOnSilently(bool isOn) {
    _isOn = isOn;
    ShowState();
}

void Toggle::SetOn(bool isOn) {
    if (_isOn == isOn) return;
    SetOnSilently(isOn);
    if (isOn)
        if (auto* group = Object().FindAbove<ToggleGroup>()) group->SwitchOffOthers(*this);
    if (IsAlive() && _isOn == isOn) Changed(isOn);
}

void Toggle::OnClick(const Finger&) {
    if (!CanBeUsed()) return;
    auto* group = Object().FindAbove<ToggleGroup>();
    if (_isOn && group && !group->MayBeEmpty()) return;
    if (!_sound.empty()) Sound::Play(_sound);
    SetOn(!_isOn);
}

Toggle* ToggleGroup::Chosen() const {
    std::vector<Toggle*> toggles;
    Object().FindAllBelow(toggles, true);
    for (Toggle* toggle : toggles)
        if (toggle->IsOn()) return toggle;
    return nullptr;
}

void ToggleGroup::SwitchOffOthers(const Toggle& chosen) {
    std::vector<Toggle*> toggles;
    Object().FindAllBelow(toggles, true);
    for (Toggle* toggle : toggles)
        if (toggle != &chosen && toggle->IsAlive()) toggle->SetOn(false);
}
