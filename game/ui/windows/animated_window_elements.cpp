#include "game/ui/windows/animated_window_elements.h"

#include "engine/scene/component_class.h"
#include "game/frame/basics/kitchen_extensions.h"
#include "game/frame/views/tween_animations_wrapper.h"

COMPONENT(AnimatedWindowElement)
COMPONENT(AnimatedWindowElementsHandler)

// ---- One element

void AnimatedWindowElement::OnFieldsRead() {
    if (!_animatedTransform) _animatedTransform = &Object();
    if (!_canvasGroupForFade) _canvasGroupForFade = &KitchenExtensions::GetOrAddComponent<CanvasGroup>(Object());
}

void AnimatedWindowElement::Init(ITweenAnimationsWrapper& animations) {
    _animations = &animations;
    _startPosition = _animatedTransform->LocalPosition().XY();
}

void AnimatedWindowElement::OnOpen() {
    if (_openDelay <= 0) return PlayAll(_openAnims);
    _canvasGroupForFade->SetAlpha(0);
    _opening = After(this, _openDelay, [this] {
        _canvasGroupForFade->SetAlpha(1);
        PlayAll(_openAnims);
    });
}

void AnimatedWindowElement::OnClose() {
    _opening.Cancel();
    PlayAll(_closeAnims);
}

void AnimatedWindowElement::PlayAll(const std::vector<UIAnimationEnum>& anims) {
    // Whoever opens a window again while it still goes does not want to see both.
    KillTweensOf(_animatedTransform.Get());
    KillTweensOf(_canvasGroupForFade.Get());
    for (UIAnimationEnum anim : anims) PlayAnimation(anim);
}

void AnimatedWindowElement::PlayAnimation(UIAnimationEnum anim) {
    if (!_animations) return;
    ITweenAnimationsWrapper& tweens = *_animations;
    auto fadeIn = [this] {
        if (_canvasGroupForFade) _canvasGroupForFade->SetAlpha(0);
    };
    switch (anim) {
    case UIAnimationEnum::Move: tweens.Movement(_animatedTransform, _targetPositionForMovement); return;
    case UIAnimationEnum::MoveBack: tweens.Movement(_animatedTransform, _startPosition); return;
    case UIAnimationEnum::Fade:
        fadeIn();
        tweens.Fade(_canvasGroupForFade, _fadeValue);
        return;
    case UIAnimationEnum::Scale: tweens.SetScale(_animatedTransform, 1); return;
    case UIAnimationEnum::JumpyScale: tweens.SetScaleJumpy(_animatedTransform, 1); return;
    case UIAnimationEnum::FadeOut: tweens.Fade(_canvasGroupForFade, 0); return;
    case UIAnimationEnum::ScaleZero: tweens.SetScale(_animatedTransform, 0); return;
    case UIAnimationEnum::JumpyScaleZero: tweens.SetScaleJumpy(_animatedTransform, 0); return;
    case UIAnimationEnum::ScaleOutBack: tweens.ScaleOutBack(_animatedTransform, 1, tweens.WindowShowDuration()); return;
    case UIAnimationEnum::ScaleInBack: tweens.ScaleInBack(_animatedTransform, 0, tweens.WindowHideDuration()); return;
    case UIAnimationEnum::WindowFadeIn:
        fadeIn();
        tweens.Fade(_canvasGroupForFade, _fadeValue, tweens.WindowShowDuration()).Easing(Ease::OutSine);
        return;
    case UIAnimationEnum::WindowFadeOut:
        tweens.Fade(_canvasGroupForFade, 0, tweens.WindowHideDuration()).Easing(Ease::OutSine);
        return;
    }
    throw std::out_of_range("anim");
}

// ---- All of a window

void AnimatedWindowElementsHandler::OnFieldsRead() {
    Object().FillWhenEmpty(_elementsList);
    Object().FillWhenEmpty(_buttonList);
}

void AnimatedWindowElementsHandler::Init(ITweenAnimationsWrapper& animations) {
    _hideDuration = animations.WindowHideDuration();
    for (const auto& element : _elementsList)
        if (element) element->Init(animations);
    for (const auto& button : _buttonList)
        if (button) button->Init(animations);
}

void AnimatedWindowElementsHandler::OnOpen() {
    for (const auto& element : _elementsList)
        if (element) element->OnOpen();
}

void AnimatedWindowElementsHandler::OnClose() {
    for (const auto& element : _elementsList)
        if (element) element->OnClose();
}

void AnimatedWindowElementsHandler::SetInstantAnim() {
    _hideDuration = 0;
    OnClose();
}
