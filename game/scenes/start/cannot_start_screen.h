// What a player sees when his save cannot be opened, for instance because the disk is full. Nothing else runs then, and
// the game ends with this screen.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"

class CannotStartScreen final : public Component {
public:
    static void Show(const std::string& reason);

    void OnCreated() override;
    void Describe(auto& field) {
        field("Reason", _reason, Required);
        field("CloseButton", _closeButton, Required);
    }

private:
    Ref<Label> _reason;
    Ref<Button> _closeButton;
};
