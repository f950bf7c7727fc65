// Tells a player whose town had to be built anew that he has got a gift for it.
#pragma once
#include "engine/ui/button.h"
#include "game/ui/widgets/panel_animation.h"

class WipeGiftWindow final : public Component {
public:
    void Show();
    /// After the panel has gone.
    Event<> OnWindowClosed;

    void OnStart() override;
    void Describe(auto& field) {
        field("Animation", _animationStraegy, Required);
        field("CloseDuration", _closeAnimationDuration);
        field("ConfirmButton", _confirmButton, Required);
    }

private:
    void OnConfirm();
    static Task<> Close(WipeGiftWindow& window);

    Ref<WindowUIAnimationStraegy> _animationStraegy;
    float _closeAnimationDuration = 0.2f; // seconds
    Ref<Button> _confirmButton;
};
