// The window that asks for an update and leaves nothing else to do.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"

class ForceUpdateView final : public Component {
public:
    Button& UpdateButton() const { return *_updateButton; }
    void Describe(auto& field) { field("UpdateButton", _updateButton, Required); }

private:
    Ref<Button> _updateButton;
};
