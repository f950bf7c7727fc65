// How a special button, such as the one that starts a level, comes to life: it appears, gives way under a finger,
// springs back, glows, and asks to be tapped while nobody does.
//
//     "ButtonUIAnimationStrategy": { "Show": "Button", "Idle": "Button" }, "ButtonAnimationEventObserver": {}
#pragma once
#include "engine/ui/button.h"
#include "engine/ui/ui_touch.h"
#include "game/ui/widgets/panel_animation.h"
#include "game/ui/widgets/ui_animations.h"

/// Also knows the fingers.
class ExtendedUIAnimationStrategy : public BaseUIAnimationStrategy {
public:
    virtual void Press() = 0;
    virtual void Release() = 0;
    virtual void OnExit() = 0;
    virtual void OnEnter() = 0;
    virtual void SetDefaultState() = 0;
};

ENUM(AnimationStateType, None = 0, Showed = 1, Pressed = 2, Released = 3, Enter = 4, Exit = 5, Idle = 6)

/// While the button appears, it cannot be used.
class ButtonUIAnimationStrategy final : public ExtendedUIAnimationStrategy {
public:
    void Show() override;
    void Hide() override {}
    void Press() override;
    void Release() override;
    void OnExit() override;
    void OnEnter() override;
    void SetDefaultState() override;
    void SwitchIdleAnimation(bool isOn);

    float NormalScaleOnShow() const { return _normalScaleOnShow; }
    void SetNormalScaleOnShow(float scale) { _normalScaleOnShow = scale; }
    float PressedScale() const { return _pressedButtonScale; }
    void SetPressedScale(float scale) { _pressedButtonScale = scale; }

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Button", _button);
        field("Moved", _moved);
        field("NormalScale", _normalScaleOnShow);
        field("PressedScale", _pressedButtonScale);
        field("ReleasedScale", _releasedMaxButtonScale);
        field("PressTime", _pressButtonTime);
        field("ReleaseTime", _releasedButtonBounceTime);
        field("Show", _showAnimationController);
        field("Glow", _glowAnimationController);
        field("Idle", _idleUiAnimationController);
    }

private:
    void SetTakesTouches(bool takesTouches);
    bool AnswersFingers() const;
    void FinishShow();
    void RunIdle();
    void StopIdle();
    Tween& ResetSequence();
    float CurrentScale() const { return _moved->LocalScale().X; }
    Tween ScaleOver(float scale, float seconds);

    Ref<Button> _button;     // of its own object, unless another one is named
    Ref<SceneObject> _moved; // its own object, unless another one is named
    float _normalScaleOnShow = 1;
    float _pressedButtonScale = 0.9f;
    float _releasedMaxButtonScale = 1.1f; // how far it springs
    float _pressButtonTime = 0.1f;
    float _releasedButtonBounceTime = 0.15f;
    Ref<BaseUIAnimationController> _showAnimationController, _glowAnimationController, _idleUiAnimationController;
    bool _isIdleOn = true;

    AnimationStateType _currentState = AnimationStateType::None;
    AnimationStateType _currentSubState = AnimationStateType::None; // whether the finger has come or left last
    Tween _sequence;
};

/// Tells the strategy on its object what happens to the button.
class ButtonAnimationEventObserver final : public Component, public TouchReceiver {
public:
    void OnFieldsRead() override;
    void OnEnabled() override;
    void OnPaused(bool isPaused, float seconds) override;
    void OnTouchDown(const Finger&) override;
    void OnTouchUp(const Finger&) override;
    void OnTouchEnter(const Finger&) override;
    void OnTouchExit(const Finger&) override;
    void Describe(auto& field) { field("Strategy", _buttonAnimationStrategy); }

private:
    Ref<ExtendedUIAnimationStrategy> _buttonAnimationStrategy;
};
