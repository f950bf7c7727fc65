// Tells a player what has become of his progress: his town had to be built anew, and he has got a gift for it; or his
// save could not be read.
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
