#include "engine/ui/toggle.h"

#include "engine/scene/component_class.h"

COMPONENT(Toggle)
COMPONENT(ToggleGroup)

void Toggle::ShowState() {
    if (_on) _on->SetActive(_isOn);
    if (_off) _off->SetActive(!_isOn);
}

std::vector<Ref<Toggle>> Toggle::OthersThatAreOn() const {
    std::vector<Ref<Toggle>> others;
    const ToggleGroup* group = Object().FindAbove<ToggleGroup>();
    if (!group) return others;
    std::vector<Toggle*> all;
    group->Object().FindAllBelow(all, true);
    for (Toggle* toggle : all)
        if (toggle != this && toggle->IsOn()) others.emplace_back(toggle);
    return others;
}

void Toggle::SetOnSilently(bool isOn) {
    _isOn = isOn;
    ShowState();
    if (isOn)
        for (const auto& other : OthersThatAreOn()) other->SetOnSilently(false);
}

void Toggle::SetOn(bool isOn) {
    if (_isOn == isOn) return;
    _isOn = isOn;
    ShowState();
    if (isOn)
        for (const auto& other : OthersThatAreOn())
            if (other) other->SetOn(false);
    if (IsAlive() && _isOn == isOn) Changed(isOn); // unless a listener has destroyed it, or switched it back
}

void Toggle::OnClick(const Finger&) {
    if (!CanBeUsed() || (_isOn && Object().FindAbove<ToggleGroup>())) return;
    PlaySound(_sound);
    SetOn(!_isOn);
}

Toggle* ToggleGroup::Chosen() const {
    std::vector<Toggle*> all;
    Object().FindAllBelow(all, true);
    auto chosen = std::find_if(all.begin(), all.end(), [](const Toggle* toggle) { return toggle->IsOn(); });
    return chosen == all.end() ? nullptr : *chosen;
}
