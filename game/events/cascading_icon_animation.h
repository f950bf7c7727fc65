// How the icon of the cascading event moves after a won level: a cookie flies to the bar, the bar fills, and the gift
// at its end nods.
#pragma once
#include "engine/base/events.h"
#include "engine/motion/curve.h"
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"

#include <functional>

/// The bar of a timed event.
class GameEventProgressBar : public Component {
public:
    virtual void SetValue(int old, int current, int target) = 0;
    /// Seconds; 0 means at once.
    virtual float FillDuration() const = 0;
    virtual Event<>& FinishProgressBarAnimationEvent() = 0;
};

/// The gift at the end of a stage.
class CascadingEventRewardView : public Component {
public:
    virtual Tween ScaleImage(float scaleReward, float scaleDuration) = 0;
};

/// Cookies of the stage: before the level, now, and as many as it needs.
struct CascadingValues {
    int Previous = 0, Current = 0, Target = 0;
};

struct CascadingEventWinIconAnimationInfrastructure {
    Ref<GameEventProgressBar> ProgressBar;
    CascadingValues Values;
    Ref<CascadingEventRewardView> CurrentReward, NextReward;
};

class ICascadingEventWinIconAnimation {
public:
    virtual ~ICascadingEventWinIconAnimation() = default;
    virtual void RunFirstPartIconAnimation(const CascadingEventWinIconAnimationInfrastructure& infrastructure,
                                           std::function<void()> callback) = 0;
    virtual void ContinueAnimation(const CascadingEventWinIconAnimationInfrastructure& infrastructure,
                                   std::function<void()> callback) = 0;
};

/// No stage has been completed.
class ProgressWithoutRewardCascadingIconAnimation final : public Component, public ICascadingEventWinIconAnimation {
public:
    void RunFirstPartIconAnimation(const CascadingEventWinIconAnimationInfrastructure& infrastructure,
                                   std::function<void()> callback) override;
    void ContinueAnimation(const CascadingEventWinIconAnimationInfrastructure& infrastructure,
                           std::function<void()> callback) override;
    void Describe(auto& field) {
        field("ScaleReward", _scaleReward);
        field("ScaleDuration", _scaleDuration);
        field("FlyingCookie", _flyingCookie, Required);
        field("CookiePath", _cookieCurve, Required);
        field("CookieFlyDuration", _cookieFlyDuration);
        field("Particle", _particle, Required);
    }

private:
    Tween FlyCookie() const;
    void OnBarFilled();

    float _scaleReward = 0.2f, _scaleDuration = 0.3f;
    Ref<Image> _flyingCookie;
    std::vector<Vector2> _cookieCurve; // four points beside the cookie
    float _cookieFlyDuration = 1;
    Ref<SceneObject> _particle;
    std::function<void()> _callback;
};
