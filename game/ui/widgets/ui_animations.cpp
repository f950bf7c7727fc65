#include "game/ui/widgets/ui_animations.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/ui/widgets/shine_effect.h"

#include <cmath>

COMPONENT(ScaleUIAnimationController)
COMPONENT(BounceUIAnimationController)
COMPONENT(ShowUIAnimationController)
COMPONENT(CommonBounceUIAnimationController)
COMPONENT(RotationUIAnimationController)
COMPONENT(CanvasAlphaUIAnimationController)
COMPONENT(SpriteColorUiAnimationController)
COMPONENT(ShiningUIAnimationController)
COMPONENT(ButtonIdleUiAnimationAdapter)

void BaseUIAnimationController::RunIfThere(const Ref<BaseUIAnimationController>& controller) {
    if (controller) controller->Run();
}
void BaseUIAnimationController::StopIfThere(const Ref<BaseUIAnimationController>& controller) {
    if (controller) controller->Stop();
}

Tween& BaseUIAnimationController::ResetSequence() {
    _sequence.Kill();
    return _sequence = Sequence(this);
}

// ---- Scales

Tween ScaleUIAnimationController::Run() {
    if (_setDefaultValueOnRun) Object().SetLocalScale(_startScale);
    return ResetSequence().Wait(StartDelay()).Append(ScaleTo(this, _endScale, _duration).Easing(_ease));
}

Tween BounceUIAnimationController::Bounce() {
    return Sequence(this)
        .Wait(StartDelay())
        .Append(ScaleTo(this, _bounceScale, _bounceTime))
        .Append(ScaleTo(this, _normalScale, _bounceTime));
}

Tween BounceUIAnimationController::Run() { return ResetSequence().Append(Bounce()); }

Tween ShowUIAnimationController::Run() {
    Object().SetLocalScale(_scaleBeforeShow);
    return ResetSequence().Append(ScaleTo(this, NormalScale(), _showTime)).Append(Bounce());
}

Tween CommonBounceUIAnimationController::Run() {
    Object().SetLocalScale(_startScale);
    return ResetSequence().Wait(StartDelay()).Append(ScaleTo(this, _normalScale, _time).Easing(_ease));
}

void CommonBounceUIAnimationController::OnStart() {
    if (_playOnStart) Run();
}

// ---- Turning, fading, colours

Tween RotationUIAnimationController::Run() {
    _tween.Kill();
    _tween = TurnBy(this, _endRotation, _time).Easing(Ease::Linear).Delay(StartDelay());
    if (_loop) _tween.Loop();
    return _tween;
}

Tween RotationUIAnimationController::Stop() {
    _tween.Kill();
    return _tween;
}

void CanvasAlphaUIAnimationController::OnFieldsRead() {
    if (!_canvasGroup) _canvasGroup = Object().Find<CanvasGroup>();
}

void CanvasAlphaUIAnimationController::OnCreated() {
    if (_setDefaultValueOnStart && _canvasGroup) _canvasGroup->SetAlpha(_defaultValue);
}

Tween CanvasAlphaUIAnimationController::Run() {
    float way = _canvasGroup ? std::abs(_endValue - _canvasGroup->Alpha()) : 0;
    return ResetSequence().Wait(StartDelay()).Append(FadeTo(_canvasGroup, _endValue, way * _duration));
}

void SpriteColorUiAnimationController::OnFieldsRead() {
    if (!_image) _image = Object().Find<Image>();
}

Tween SpriteColorUiAnimationController::Run() {
    return ResetSequence()
        .Wait(StartDelay())
        .Append([this] { Object().SetActive(true); })
        .Append(ColorTo(Moved<Drawn>(_image.Get()), _showColor, _time));
}

Tween SpriteColorUiAnimationController::Stop() {
    return ResetSequence().Append(ColorTo(Moved<Drawn>(_image.Get()), _hideColor, _time));
}

// ---- Shining

Tween ShiningUIAnimationController::Run() {
    return ResetSequence().Wait(StartDelay()).Append([this] {
        std::vector<UIShineEffectView*> lights;
        Object().FindAllBelow(lights);
        for (UIShineEffectView* light : lights) light->Play(_duration);
    });
}

// ---- While nobody touches it

Tween ButtonIdleUiAnimationAdapter::Run() {
    return ResetSequence()
        .Wait(StartDelay() * 0.1f)
        .Append([this] {
            RunBounce();
            RunIfThere(_starShineAnimationController);
            RunIfThere(_shiningAnimationController);
        })
        .Wait(_showDuration)
        .Append([this] { StopAnimations(); })
        .Wait(StartDelay() * 0.9f)
        .Then([this] { Run(); });
}

Tween ButtonIdleUiAnimationAdapter::Stop() {
    StopAnimations();
    return ResetSequence();
}

void ButtonIdleUiAnimationAdapter::Rotate() { RunIfThere(_rotateAnimationController); }

void ButtonIdleUiAnimationAdapter::RunBounce() {
    _bounceTween.Kill();
    _bounceTween = {};
    if (!_bounceButtonAnimationController) return;
    _bounceTween = Sequence(this).Append(_bounceButtonAnimationController->Run()).Then([this] { RunBounce(); });
}

void ButtonIdleUiAnimationAdapter::StopBounce() {
    _bounceTween.Kill();
    StopIfThere(_bounceButtonAnimationController);
}

void ButtonIdleUiAnimationAdapter::StopAnimations() {
    StopIfThere(_shiningAnimationController);
    StopIfThere(_starShineAnimationController);
    StopBounce();
}
