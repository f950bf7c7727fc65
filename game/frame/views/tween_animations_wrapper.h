// The movements that all views share, with the same lengths everywhere. They give the tween, so that callers can add to
// it.
//
//     _tweens.Spring(_dish, {1, 1}).Then([this] { ShowPrice(); });
#pragma once
#include "engine/base/fields.h"
#include "engine/scene/object_motion.h"

#include <optional>

class Image;
class Sprite;

/// Lengths in seconds: the asset "config/animations".
struct AnimationParameters {
    float maxScaleValue = 1.2f; // to which things grow while they jump
    float duration = 0.3f;      // the usual one
    float targetFadeValue = 0;
    float springDuration = 0.3f;
    float springDelta = 0.1f;
    float dishFlyToBubbleTime = 0.35f;
    float dishSpringDuration = 0.3f;
    float garbageAnimationTime = 0.5f;
    float windowShowDuration = 0.2f;
    float windowHideDuration = 0.4f;

    FIELDS(maxScaleValue, duration, targetFadeValue, springDuration, springDelta, dishFlyToBubbleTime,
           dishSpringDuration, garbageAnimationTime, windowShowDuration, windowHideDuration)
};

/// What is left out has the usual value of the parameters.
class ITweenAnimationsWrapper {
public:
    using Value = std::optional<float>;

    virtual ~ITweenAnimationsWrapper() = default;
    virtual float Duration() const = 0;
    virtual float DishFlyDuration() const = 0;
    virtual float WindowShowDuration() const = 0;
    virtual float WindowHideDuration() const = 0;
    virtual Tween SetScale(Moved<SceneObject> object, float scale, Value duration = {}) = 0;
    /// Beyond the target and back.
    virtual Tween SetScaleJumpy(Moved<SceneObject> object, float targetScale, Value duration = {}) = 0;
    virtual Tween Fade(Moved<Sprite> sprite, Value value = {}, Value duration = {}) = 0;
    virtual Tween Fade(Moved<CanvasGroup> group, Value value = {}, Value duration = {}) = 0;
    virtual Tween Color(Moved<Image> image, ::Color color, float duration) = 0;
    /// In the points of the object above.
    virtual Tween Movement(Moved<SceneObject> object, Vector2 localPosition, Value duration = {}) = 0;
    /// A little larger, a little smaller, and to rest.
    virtual Tween Spring(Moved<SceneObject> object, Vector2 normalScale, Value delta = {}, Value duration = {}) = 0;
    virtual Tween SpringX(Moved<SceneObject> object, float normalScale, Value delta = {}, Value duration = {}) = 0;
    /// Out of nothing.
    virtual Tween ScaleOutBack(Moved<SceneObject> object, float scale, float duration) = 0;
    /// From the full size.
    virtual Tween ScaleInBack(Moved<SceneObject> object, float scale, float duration) = 0;
    /// Ends all tweens of the target where they are.
    virtual void Kill(const Living& target) = 0;
};

class TweenAnimationsWrapper final : public ITweenAnimationsWrapper {
public:
    explicit TweenAnimationsWrapper(const AnimationParameters& parameters) : _parameters(parameters) {}
    float Duration() const override { return _parameters.duration; }
    float DishFlyDuration() const override { return _parameters.dishFlyToBubbleTime; }
    float WindowShowDuration() const override { return _parameters.windowShowDuration; }
    float WindowHideDuration() const override { return _parameters.windowHideDuration; }
    Tween SetScale(Moved<SceneObject> object, float scale, Value duration) override;
    Tween SetScaleJumpy(Moved<SceneObject> object, float targetScale, Value duration) override;
    Tween Fade(Moved<Sprite> sprite, Value value, Value duration) override;
    Tween Fade(Moved<CanvasGroup> group, Value value, Value duration) override;
    Tween Color(Moved<Image> image, ::Color color, float duration) override;
    Tween Movement(Moved<SceneObject> object, Vector2 localPosition, Value duration) override;
    Tween Spring(Moved<SceneObject> object, Vector2 normalScale, Value delta, Value duration) override;
    Tween SpringX(Moved<SceneObject> object, float normalScale, Value delta, Value duration) override;
    Tween ScaleOutBack(Moved<SceneObject> object, float scale, float duration) override;
    Tween ScaleInBack(Moved<SceneObject> object, float scale, float duration) override;
    void Kill(const Living& target) override { KillTweensOf(&target); }

private:
    const AnimationParameters& _parameters;
};
