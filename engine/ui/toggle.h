// A switch: on or off. Toggles below one ToggleGroup choose one thing: switching one on switches the others off, and a
// tap on it leaves it on.
//
//     "Toggle": { "On": "ShownWhenOn", "Off": "ShownWhenOff", "IsOn": true, "Sound": "Checkbox" }
#pragma once
#include "engine/base/events.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/control.h"

class Toggle : public Control {
public:
    bool IsOn() const { return _isOn; }
    /// Raises Changed when it differs: first those of the others in its group.
    void SetOn(bool isOn);
    void SetOnSilently(bool isOn);
    Event<bool> Changed;

    void OnClick(const Finger& finger) override;
    void OnCreated() override { Control::OnCreated(), ShowState(); }

    void Describe(auto& field) {
        Control::Describe(field);
        field("IsOn", _isOn);
        field("On", _on);
        field("Off", _off);
        field("Sound", _sound);
    }

private:
    void ShowState();
    std::vector<Ref<Toggle>> OthersThatAreOn() const;

    bool _isOn = false;
    Ref<SceneObject> _on, _off;
    std::string _sound;
};

class ToggleGroup : public Component {
public:
    /// The one that is on, or null.
    Toggle* Chosen() const;
    void Describe(auto&) {}
};
