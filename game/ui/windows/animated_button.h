// A button that becomes smaller while a finger holds it, at the pace of its window.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "game/ui/widgets/base_action.h"

class ITweenAnimationsWrapper;

ENUM(AnimatedButtonState, Idle = 0, Pressed = 1, FingerMoved = 2, FingerMovedBack = 3)

class AnimatedButton final : public Button {
public:
    AnimatedButton() { DoNotYield(); }
    void Init(ITweenAnimationsWrapper& animations) { _anims = &animations; }

    void OnTouchDown(const Finger& finger) override;
    void OnTouchUp(const Finger& finger) override;
    void OnClick(const Finger& finger) override;
    void OnTouchEnter(const Finger& finger) override;
    void OnTouchExit(const Finger& finger) override;
    void OnPaused(bool isPaused, float seconds) override;
    void Describe(auto& field) { Button::Describe(field); }

private:
    void SetState(AnimatedButtonState state);
    void FingerLeaves();

    ITweenAnimationsWrapper* _anims = nullptr;
    AnimatedButtonState _currentState = AnimatedButtonState::Idle;
    Tween _scaling;
};

/// A button that comes and goes in the manner that its template says.
class AnimatedAppearanceButton final : public Component {
public:
    /// False: at once.
    void Show(bool isShown);
    void Hide() { _hideAnimation->Run(); }
    ::Button& Button() const { return *_button; }
    void Describe(auto& field) {
        field("Show", _showAnimation, Required);
        field("Hide", _hideAnimation, Required);
        field("Button", _button, Required);
    }

private:
    Ref<BaseAction> _showAnimation, _hideAnimation;
    Ref<::Button> _button;
};
