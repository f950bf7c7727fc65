// Small movements of buttons, icons and panels, put together in templates. A controller plays one of them; a strategy
// (button_animation.h) decides which play when a button is shown, pressed and let go.
//
//     "BounceUIAnimationController": { "BounceScale": 1.08, "Time": 0.5, "Delay": 1 }
//
// Run gives the tween, so that it can be a part of others.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"

class BaseUIAnimationController : public Component {
public:
    virtual Tween Run() = 0;
    virtual Tween Stop() = 0;
    static void RunIfThere(const Ref<BaseUIAnimationController>& controller);
    static void StopIfThere(const Ref<BaseUIAnimationController>& controller);

    void Describe(auto& field) { field("Delay", _delay); }

protected:
    /// A new one in the place of the old one, which ends where it stands.
    Tween& ResetSequence();
    float StartDelay() const { return _delay; }
    void SetStartDelay(float delay) { _delay = delay; }

private:
    float _delay = 0; // seconds
    Tween _sequence;
};

/// From one scale to another.
class ScaleUIAnimationController final : public BaseUIAnimationController {
public:
    Tween Run() override;
    Tween Stop() override { return ResetSequence(); }
    void Describe(auto& field) {
        BaseUIAnimationController::Describe(field);
        field("StartScale", _startScale);
        field("EndScale", _endScale);
        field("Duration", _duration);
        field("Ease", _ease);
        field("SetStartScale", _setDefaultValueOnRun);
    }

private:
    float _startScale = 0, _endScale = 1;
    float _duration = 0.3f;
    Ease _ease = Ease::OutBack;
    bool _setDefaultValueOnRun = false; // begins at the start scale in any case
};

/// Up and back.
class BounceUIAnimationController : public BaseUIAnimationController {
public:
    Tween Run() override;
    Tween Stop() override { return ResetSequence(); }
    void Describe(auto& field) {
        BaseUIAnimationController::Describe(field);
        field("NormalScale", _normalScale);
        field("BounceScale", _bounceScale);
        field("Time", _bounceTime);
    }

protected:
    Tween Bounce();
    float NormalScale() const { return _normalScale; }

private:
    float _normalScale = 1, _bounceScale = 1.1f;
    float _bounceTime = 0.3f; // each way
};

/// Appears, and bounces.
class ShowUIAnimationController final : public BounceUIAnimationController {
public:
    Tween Run() override;
    void Describe(auto& field) {
        BounceUIAnimationController::Describe(field);
        field("ScaleBeforeShow", _scaleBeforeShow);
        field("ShowTime", _showTime);
    }

private:
    float _scaleBeforeShow = 0;
    float _showTime = 0.3f;
};

/// From one scale to the normal one.
class CommonBounceUIAnimationController final : public BaseUIAnimationController {
public:
    Tween Run() override;
    Tween Stop() override { return ResetSequence(); }
    void OnStart() override;
    void Describe(auto& field) {
        BaseUIAnimationController::Describe(field);
        field("StartScale", _startScale);
        field("NormalScale", _normalScale);
        field("Time", _time);
        field("Ease", _ease);
        field("PlayOnStart", _playOnStart);
    }

private:
    float _startScale = 0, _normalScale = 1;
    float _time = 0.5f;
    Ease _ease = Ease::OutElastic;
    bool _playOnStart = false;
};

class RotationUIAnimationController final : public BaseUIAnimationController {
public:
    Tween Run() override;
    Tween Stop() override;
    void Describe(auto& field) {
        BaseUIAnimationController::Describe(field);
        field("Rotation", _endRotation);
        field("Time", _time);
        field("Loop", _loop);
    }

private:
    float _endRotation = 360; // degrees, from where it is
    float _time = 1;
    bool _loop = false;
    Tween _tween;
};

class CanvasAlphaUIAnimationController final : public BaseUIAnimationController {
public:
    Tween Run() override;
    Tween Stop() override { return ResetSequence(); }
    void OnFieldsRead() override;
    void OnCreated() override;
    void Describe(auto& field) {
        BaseUIAnimationController::Describe(field);
        field("Group", _canvasGroup);
        field("Duration", _duration);
        field("DefaultValue", _defaultValue);
        field("EndValue", _endValue);
        field("SetDefaultValue", _setDefaultValueOnStart);
    }

private:
    Ref<CanvasGroup> _canvasGroup; // on its own object, unless another one is named
    float _duration = 0.3f;        // of the whole way from 0 to 1
    float _defaultValue = 0, _endValue = 1;
    bool _setDefaultValueOnStart = false;
};

class SpriteColorUiAnimationController final : public BaseUIAnimationController {
public:
    Tween Run() override;
    Tween Stop() override;
    void OnFieldsRead() override;
    void Describe(auto& field) {
        BaseUIAnimationController::Describe(field);
        field("Image", _image);
        field("ShowColor", _showColor);
        field("HideColor", _hideColor);
        field("Time", _time);
    }

private:
    Ref<Image> _image; // on its own object, unless another one is named
    Color _showColor, _hideColor{1, 1, 1, 0};
    float _time = 0.3f;
};

/// Lets a light pass over all that can shine below its object.
class ShiningUIAnimationController final : public BaseUIAnimationController {
public:
    Tween Run() override;
    Tween Stop() override { return ResetSequence(); }
    void Describe(auto& field) {
        BaseUIAnimationController::Describe(field);
        field("Duration", _duration);
    }

private:
    float _duration = 1;
};

/// What a button does while nobody touches it: now and then it bounces and shines.
class ButtonIdleUiAnimationAdapter final : public BaseUIAnimationController {
public:
    Tween Run() override;
    Tween Stop() override;
    void Rotate();
    void RunBounce();
    void StopBounce();
    void StopAnimations();

    void OnStart() override { Rotate(); }
    void Describe(auto& field) {
        BaseUIAnimationController::Describe(field);
        field("ShowDuration", _showDuration);
        field("StarShine", _starShineAnimationController);
        field("Bounce", _bounceButtonAnimationController);
        field("Rotation", _rotateAnimationController);
        field("Shining", _shiningAnimationController);
    }

private:
    float _showDuration = 1;
    Ref<BaseUIAnimationController> _starShineAnimationController, _bounceButtonAnimationController,
        _rotateAnimationController, _shiningAnimationController;
    Tween _bounceTween;
};
