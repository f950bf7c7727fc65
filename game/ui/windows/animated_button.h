// A button that becomes smaller while a finger holds it, at the pace of its window.
#pragma once
#include "engine/ui/button.h"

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
