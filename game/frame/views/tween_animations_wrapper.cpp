#include "game/frame/views/tween_animations_wrapper.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"
#include "engine/scene/sprite.h"
#include "engine/ui/image.h"

DESCRIBED(AnimationParameters)

static const AssetKind<AnimationParameters> animationFiles("config/animations");

Tween TweenAnimationsWrapper::SetScale(Moved<SceneObject> object, float scale, Value duration) {
    return ScaleTo(object, scale, duration.value_or(_parameters.duration));
}

Tween TweenAnimationsWrapper::SetScaleJumpy(Moved<SceneObject> object, float targetScale, Value duration) {
    if (!object.Get()) return {};
    // The longer part of the time goes into the longer way.
    float toTop = targetScale > object.Get()->LocalScale().X ? 0.75f : 0.25f;
    float seconds = duration.value_or(_parameters.duration);
    return Sequence(object.Get())
        .Append(ScaleTo(object, _parameters.maxScaleValue, seconds * toTop))
        .Append(ScaleTo(object, targetScale, seconds * (1 - toTop)));
}

Tween TweenAnimationsWrapper::Fade(Moved<Sprite> sprite, Value value, Value duration) {
    return FadeTo(Moved<Drawn>(sprite.Get()), value.value_or(_parameters.targetFadeValue),
                  duration.value_or(_parameters.duration));
}
Tween TweenAnimationsWrapper::Fade(Moved<CanvasGroup> group, Value value, Value duration) {
    return FadeTo(group, value.value_or(_parameters.targetFadeValue), duration.value_or(_parameters.duration));
}

Tween TweenAnimationsWrapper::Color(Moved<Image> image, ::Color color, float duration) {
    return ColorTo(Moved<Drawn>(image.Get()), color, duration);
}

Tween TweenAnimationsWrapper::Movement(Moved<SceneObject> object, Vector2 localPosition, Value duration) {
    return MoveLocalTo(object, localPosition, duration.value_or(_parameters.duration));
}

/// `scaleTo` gives the way to a multiple of the normal scale.
template <class ScaleBy>
static Tween Swing(SceneObject* object, float delta, float duration, ScaleBy scaleTo) {
    if (!object) return {};
    return Sequence(object)
        .Append(scaleTo(1 + delta, duration / 3))
        .Append(scaleTo(1 - delta, duration / 3))
        .Append(scaleTo(1, duration / 3));
}

Tween TweenAnimationsWrapper::Spring(Moved<SceneObject> object, Vector2 normalScale, Value delta, Value duration) {
    return Swing(object.Get(), delta.value_or(_parameters.springDelta), duration.value_or(_parameters.springDuration),
                 [&](float times, float seconds) { return ScaleTo(object, normalScale * times, seconds); });
}

Tween TweenAnimationsWrapper::SpringX(Moved<SceneObject> object, float normalScale, Value delta, Value duration) {
    return Swing(object.Get(), delta.value_or(_parameters.springDelta), duration.value_or(_parameters.springDuration),
                 [&](float times, float seconds) { return ScaleXTo(object, normalScale * times, seconds); });
}

Tween TweenAnimationsWrapper::ScaleOutBack(Moved<SceneObject> object, float scale, float duration) {
    SceneObject* scaled = object.Get();
    if (!scaled) return {};
    return TweenNumber(scaled, 0, scale, duration, [scaled](float value) { scaled->SetLocalScale(value); })
        .Easing(Ease::OutBack);
}

Tween TweenAnimationsWrapper::ScaleInBack(Moved<SceneObject> object, float scale, float duration) {
    SceneObject* scaled = object.Get();
    if (!scaled) return {};
    return TweenNumber(scaled, 1, scale, duration, [scaled](float value) { scaled->SetLocalScale(value); })
        .Easing(Ease::InBack);
}
