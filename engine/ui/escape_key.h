// The key Escape, or the way back on a phone, taps the button that this stands on, whenever a finger could do so:
//
//     { "Name": "Close", "Button": {}, "EscapeKey": {} }
#pragma once
#include "engine/device/keyboard.h"
#include "engine/scene/component.h"

class EscapeKey final : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;
    void Describe(auto&) {}

private:
    void OnKey(KeyboardKey key);
};
