#include "game/events/cascading_icon_animation.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

COMPONENT(ProgressWithoutRewardCascadingIconAnimation)

void ProgressWithoutRewardCascadingIconAnimation::RunFirstPartIconAnimation(
    const CascadingEventWinIconAnimationInfrastructure& infrastructure, std::function<void()> callback) {
    const CascadingValues& values = infrastructure.Values;
    bool hasNew = values.Previous != values.Current;
    GameEventProgressBar& bar = *infrastructure.ProgressBar;
    _callback = std::move(callback);
    bar.FinishProgressBarAnimationEvent().SubscribeKeyed(this,
                                                         &ProgressWithoutRewardCascadingIconAnimation::OnBarFilled);

    Tween sequence = Sequence(this);
    if (hasNew) sequence.Append(FlyCookie());
    sequence
        .Append([this, infrastructure, hasNew] {
            const CascadingValues& values = infrastructure.Values;
            _particle->SetActive(hasNew);
            infrastructure.ProgressBar->SetValue(values.Previous, values.Current, values.Target);
        })
        .Wait(bar.FillDuration() / 2)
        .Append([this, reward = infrastructure.CurrentReward] { reward->ScaleImage(_scaleReward, _scaleDuration); });
}

/// Slowly at first, and then into the bar.
Tween ProgressWithoutRewardCascadingIconAnimation::FlyCookie() const {
    CubicPath path(std::vector<Vector3>(_cookieCurve.begin(), _cookieCurve.end()));
    auto place = [cookie = _flyingCookie, path](float t) { cookie->Object().SetLocalPosition(path.PointAt(t).XY()); };
    float half = _cookieFlyDuration / 2;
    return Sequence(this)
        .Append(ColorTo(_flyingCookie, Color{}, _cookieFlyDuration * 0.7f))
        .Insert(0, TweenNumber(this, 0, 0.5f, half, place))
        .Insert(half, TweenNumber(this, 0.5f, 1, half, place).Easing(Ease::InSine))
        .Easing(Ease::InQuart);
}

void ProgressWithoutRewardCascadingIconAnimation::OnBarFilled() {
    if (auto callback = std::exchange(_callback, {})) callback();
}

void ProgressWithoutRewardCascadingIconAnimation::ContinueAnimation(const CascadingEventWinIconAnimationInfrastructure&,
                                                                    std::function<void()> callback) {
    if (callback) callback();
}
