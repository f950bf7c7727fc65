#include "game/ui/windows/animated_button.h"

#include "engine/scene/component_class.h"
#include "game/frame/views/tween_animations_wrapper.h"

COMPONENT(AnimatedButton)
COMPONENT(AnimatedAppearanceButton)

namespace {
constexpr float PressedScale = 0.9f;
constexpr float ScaleSeconds = 0.2f;
} // namespace

void AnimatedButton::SetState(AnimatedButtonState state) {
    _currentState = state;
    if (!_anims || state == AnimatedButtonState::FingerMovedBack) return;
    _scaling.Kill();
    _scaling = _anims->SetScale(&Object(), state == AnimatedButtonState::Pressed ? PressedScale : 1, ScaleSeconds);
}

void AnimatedButton::FingerLeaves() {
    if (_currentState != AnimatedButtonState::Idle) SetState(AnimatedButtonState::FingerMoved);
}

void AnimatedButton::OnTouchDown(const Finger& finger) {
    if (_currentState == AnimatedButtonState::Idle) SetState(AnimatedButtonState::Pressed);
    Button::OnTouchDown(finger);
}

void AnimatedButton::OnTouchUp(const Finger& finger) {
    SetState(AnimatedButtonState::Idle);
    Button::OnTouchUp(finger);
}

void AnimatedButton::OnClick(const Finger& finger) {
    SetState(AnimatedButtonState::Idle);
    Button::OnClick(finger);
}

void AnimatedButton::OnTouchEnter(const Finger& finger) {
    if (_currentState == AnimatedButtonState::FingerMoved) SetState(AnimatedButtonState::FingerMovedBack);
    Button::OnTouchEnter(finger);
}

void AnimatedButton::OnTouchExit(const Finger& finger) {
    FingerLeaves();
    Button::OnTouchExit(finger);
}

void AnimatedButton::OnPaused(bool, float) { FingerLeaves(); }

void AnimatedAppearanceButton::Show(bool isShown) {
    if (!isShown) Object().SetLocalScale(0);
    Object().SetActive(isShown);
    if (isShown) _showAnimation->Run();
}
