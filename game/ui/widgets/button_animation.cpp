#include "game/ui/widgets/button_animation.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/frame/basics/kitchen_extensions.h"

#include <algorithm>
#include <cmath>

COMPONENT(ButtonUIAnimationStrategy)
COMPONENT(ButtonAnimationEventObserver)

namespace {

/// A movement that begins on its way takes only its share of the time, so the button is always equally quick.
float GetTime(float delta, float maxDelta, float maxTime) {
    if (maxDelta == 0 || maxTime == 0) return 0;
    return std::min(maxTime, std::abs(delta) / std::abs(maxDelta) * maxTime);
}

} // namespace

void ButtonUIAnimationStrategy::OnFieldsRead() {
    if (!_button) _button = Object().Find<Button>();
    if (!_moved) _moved = &Object();
}

Tween& ButtonUIAnimationStrategy::ResetSequence() {
    _sequence.Kill();
    return _sequence = Sequence(this);
}

Tween ButtonUIAnimationStrategy::ScaleOver(float scale, float seconds) {
    return ResetSequence().Append(ScaleTo(_moved, scale, seconds));
}

// ---- It appears

void ButtonUIAnimationStrategy::Show() {
    SetTakesTouches(false);
    StopIdle();
    BaseUIAnimationController::StopIfThere(_glowAnimationController);
    if (!_showAnimationController) return FinishShow();
    _currentState = AnimationStateType::Showed;
    ResetSequence().Append(_showAnimationController->Run()).Append([this] { FinishShow(); });
}

// Not by making it grey.
void ButtonUIAnimationStrategy::SetTakesTouches(bool takesTouches) {
    KitchenExtensions::GetOrAddComponent<CanvasGroup>(_button->Object()).SetTakesHits(takesTouches);
}

void ButtonUIAnimationStrategy::FinishShow() {
    SetTakesTouches(true);
    _currentState = AnimationStateType::None;
    RunIdle();
}

// ---- Fingers

bool ButtonUIAnimationStrategy::AnswersFingers() const {
    return _button->IsInteractable() && _currentState != AnimationStateType::Showed;
}

void ButtonUIAnimationStrategy::Press() {
    if (!AnswersFingers()) return;
    StopIdle();
    _currentState = AnimationStateType::Pressed;
    BaseUIAnimationController::RunIfThere(_glowAnimationController);
    ScaleOver(_pressedButtonScale, GetTime(_pressedButtonScale - CurrentScale(),
                                           _normalScaleOnShow - _pressedButtonScale, _pressButtonTime));
}

void ButtonUIAnimationStrategy::Release() {
    if (!AnswersFingers()) return;
    _currentState = AnimationStateType::Released;
    BaseUIAnimationController::StopIfThere(_glowAnimationController);
    Tween& release = ResetSequence();
    if (_currentSubState != AnimationStateType::Exit)
        release.Append(ScaleTo(_moved, _releasedMaxButtonScale,
                               GetTime(_releasedMaxButtonScale - CurrentScale(),
                                       _releasedMaxButtonScale - _pressedButtonScale, _pressButtonTime)));
    float fall = _releasedMaxButtonScale - _normalScaleOnShow;
    release.Append(ScaleTo(_moved, _normalScaleOnShow, GetTime(fall, fall, _releasedButtonBounceTime))).Append([this] {
        RunIdle();
    });
}

void ButtonUIAnimationStrategy::OnEnter() {
    if (!AnswersFingers()) return;
    _currentSubState = AnimationStateType::Enter;
    if (_currentState != AnimationStateType::Pressed) return;
    BaseUIAnimationController::RunIfThere(_glowAnimationController);
    ScaleOver(_pressedButtonScale, GetTime(CurrentScale() - _pressedButtonScale,
                                           _normalScaleOnShow - _pressedButtonScale, _pressButtonTime));
}

void ButtonUIAnimationStrategy::OnExit() {
    if (!AnswersFingers()) return;
    _currentSubState = AnimationStateType::Exit;
    if (_currentState != AnimationStateType::Pressed) return;
    BaseUIAnimationController::StopIfThere(_glowAnimationController);
    ScaleOver(_normalScaleOnShow,
              GetTime(_normalScaleOnShow - CurrentScale(), _normalScaleOnShow - _pressedButtonScale, _pressButtonTime));
}

void ButtonUIAnimationStrategy::SetDefaultState() {
    if (_currentState != AnimationStateType::Pressed) return;
    _currentState = AnimationStateType::None;
    BaseUIAnimationController::StopIfThere(_glowAnimationController);
    ScaleOver(_normalScaleOnShow, GetTime(CurrentScale() - _normalScaleOnShow,
                                          _releasedMaxButtonScale - _normalScaleOnShow, _releasedButtonBounceTime))
        .Append([this] { RunIdle(); });
}

// ---- Nobody touches it

void ButtonUIAnimationStrategy::RunIdle() {
    _currentState = AnimationStateType::Idle;
    if (_idleUiAnimationController && _isIdleOn) _idleUiAnimationController->Run();
}

void ButtonUIAnimationStrategy::StopIdle() {
    if (_currentState == AnimationStateType::Idle) _currentState = AnimationStateType::None;
    if (_idleUiAnimationController) _idleUiAnimationController->Stop();
}

void ButtonUIAnimationStrategy::SwitchIdleAnimation(bool isOn) {
    if (!_idleUiAnimationController) return;
    _isIdleOn = isOn;
    if (!isOn)
        StopIdle();
    else if (_currentState != AnimationStateType::Showed) // else it comes by itself
        RunIdle();
}

// ---- Who tells it

void ButtonAnimationEventObserver::OnFieldsRead() {
    if (!_buttonAnimationStrategy) _buttonAnimationStrategy = Object().Find<ExtendedUIAnimationStrategy>();
}
void ButtonAnimationEventObserver::OnEnabled() { _buttonAnimationStrategy->Show(); }
void ButtonAnimationEventObserver::OnPaused(bool, float) { _buttonAnimationStrategy->SetDefaultState(); }
void ButtonAnimationEventObserver::OnTouchDown(const Finger&) { _buttonAnimationStrategy->Press(); }
void ButtonAnimationEventObserver::OnTouchUp(const Finger&) { _buttonAnimationStrategy->Release(); }
void ButtonAnimationEventObserver::OnTouchEnter(const Finger&) { _buttonAnimationStrategy->OnEnter(); }
void ButtonAnimationEventObserver::OnTouchExit(const Finger&) { _buttonAnimationStrategy->OnExit(); }
