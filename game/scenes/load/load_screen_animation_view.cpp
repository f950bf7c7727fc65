#include "game/scenes/load/load_screen_animation_view.h"

#include "engine/base/frame_clock.h"
#include "engine/scene/component_class.h"

#include <algorithm>

COMPONENT(LoadScreenAnimationView)

void LoadScreenAnimationView::StartUnwrapAnimation(std::function<void()> onFinish) {
    Play(true, 0, std::move(onFinish));
    float popTime = _scaleUpAnimator->GetTotalDuration();
    if (popTime > _duration) _seq.Wait(popTime - _duration);
    constexpr float DelayBetweenTargets = 0.4f;
    _popping = _scaleUpAnimator->RunWithBounce(_animationTargets, DelayBetweenTargets);
}

void LoadScreenAnimationView::StartWrapAnimation(std::function<void()> onFinish) {
    _popping.Kill();
    // A quick load leaves no time to serve all dishes: what has not come yet stays away.
    std::vector<Ref<SceneObject>> served;
    std::copy_if(_animationTargets.begin(), _animationTargets.end(), std::back_inserter(served),
                 [](const Ref<SceneObject>& dish) { return dish && dish->LocalScale().X > 0; });
    _scaleDownAnimator->Run(served, 0);
    Play(false, 0.3f * _duration, std::move(onFinish));
}

void LoadScreenAnimationView::StartFullCycle() {
    StartUnwrapAnimation([this] { StartWrapAnimation({}); });
}

void LoadScreenAnimationView::Play(bool isRollingRight, float delay, std::function<void()> onFinish) {
    _seq.Kill();
    _rollingRight = isRollingRight;
    float from = isRollingRight ? 0.0f : 1.0f;
    ShowAt(from);
    _seq = Sequence(this).Wait(delay).Append(
        TweenNumber(this, from, 1 - from, _duration, [this](float fill) { ShowAt(fill); }).Easing(_ease));
    if (onFinish) _seq.Then(std::move(onFinish));
}

void LoadScreenAnimationView::ShowAt(float fill) {
    _fill = fill;
    _mask->SetFill(fill);
    // Half of the roll lies on either side of the edge. At both ends none of it is seen.
    float width = UiRect::Of(_mask->Object()).Size().X;
    float rollWidth = _roll->Size().X;
    _roll->SetAnchoredPosition({Lerp(-rollWidth / 2, width + rollWidth / 2, fill), _roll->AnchoredPosition().Y});
}

void LoadScreenAnimationView::OnFrame() {
    constexpr float FramesInSecond = 60;
    float speed = _rollingRight ? _rollRotationRightSpeed : _rollRotationLeftSpeed;
    Rect part = _rollImage->Part();
    float next = part.Min.X + speed * FrameClock::Step() * FramesInSecond;
    _rollImage->SetPart(Rect::OfSize({next - std::floor(next), part.Min.Y}, part.Size()));
}
