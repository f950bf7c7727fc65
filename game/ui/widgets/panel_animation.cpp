/*
 * Shows and hides things by moving opacity and scale together between 0 and 1. Each new movement
 * first kills the running ones on the same targets, so that two never pull at one value. The panel
 * also switches its object on and off and reports the end, while the window only changes its look.
 */
#include "game/ui/widgets/panel_animation.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/frame/basics/kitchen_extensions.h"

COMPONENT(UIPanelAnimation)
COMPONENT(WindowUIAnimationStraegy)

// ---- A panel

void UIPanelAnimation::OnFieldsRead() {
    if (!_animatedTransform) _animatedTransform = &Object();
    if (!_canvasGroup) _canvasGroup = &KitchenExtensions::GetOrAddComponent<CanvasGroup>(Object());
}

void UIPanelAnimation::KillTweens() {
    KillTweensOf(_animatedTransform.Get());
    KillTweensOf(_canvasGroup.Get());
}

void UIPanelAnimation::Show(std::function<void()> onComplete) {
    // A panel that is shrinking is still active, so _isHiding is what lets Show turn it round.
    if (Object().IsActive() && !_isHiding) return;
    _isHiding = false;
    Object().SetActive(true);
    // Also drops the final step of a running Hide, which would otherwise switch the panel off
    // again, and with it that call's onComplete.
    KillTweens();
    _canvasGroup->SetAlpha(0);
    FadeTo(_canvasGroup, 1, ShowDuration);
    _animatedTransform->SetLocalScale(0);
    Tween growth = ScaleTo(_animatedTransform, 1, ShowDuration).Easing(Ease::OutBack);
    if (onComplete) growth.Then(std::move(onComplete));
}

void UIPanelAnimation::Hide(std::function<void()> onComplete) {
    if (!Object().IsActive()) return;
    _isHiding = true;
    KillTweens();
    FadeTo(_canvasGroup, 0, HideDuration);
    ScaleTo(_animatedTransform, 0, HideDuration).Easing(Ease::InBack).Then([this, onComplete = std::move(onComplete)] {
        // The state is settled before the callback runs, so the callback may call Show at once.
        _isHiding = false;
        Object().SetActive(false);
        if (onComplete) onComplete();
    });
}

// ---- A window

void WindowUIAnimationStraegy::OnFieldsRead() {
    if (!_canvasGroup) _canvasGroup = &KitchenExtensions::GetOrAddComponent<CanvasGroup>(Object());
}

void WindowUIAnimationStraegy::Reset() {
    _canvasGroup->SetAlpha(0);
    Object().SetLocalScale(0);
}

void WindowUIAnimationStraegy::Show() { Play(1, _showAnimationDuration, _showEase); }
void WindowUIAnimationStraegy::Hide() { Play(0, _hideAnimationDuration, Ease::Linear); }

// Starts from the present opacity and scale: a Hide in the middle of a Show goes back from where
// it stands.
void WindowUIAnimationStraegy::Play(float to, float duration, Ease ease) {
    KillTweensOf(_canvasGroup.Get());
    KillTweensOf(&Object());
    FadeTo(_canvasGroup, to, duration);
    ScaleTo(&Object(), to, duration).Easing(ease);
}
