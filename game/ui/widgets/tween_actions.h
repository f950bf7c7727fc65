// Movements that templates put together without code: each starts those behind it when it is over.
//
//     "Show": { "ScaleTweenAction": { "Object": "Panel", "Scale": 1, "Duration": 0.3, "Ease": "OutBack", "Next":
//     ["Shine"] } }, "Shine": { "FadeTweenAction": { "Image": "Glow", "EndValue": 0, "Duration": 0.5 } }
//
// Views only start the first one of a chain, or stop it. Several that begin together are an element of a sequence
// (action_sequence.h).
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"
#include "game/ui/widgets/base_action.h"

class UiRect;

using NextActions = std::vector<Ref<BaseAction>>;

/// By itself it only waits.
class BaseTweenAction : public BaseAction {
public:
    void Run() override;
    void Stop() override { _tween.Kill(); }
    /// Runs also while its object is inactive.
    void FastRun() override;
    /// Instant: in no time, whatever the template says.
    Tween RunTween(bool instant);
    float Duration() const { return _duration; }

    void OnStart() override;
    void Describe(auto& field) {
        field("PlayOnStart", _playOnStart);
        field("RunEnabledOnly", _runEnabledOnly);
        field("Delay", _delay);
        field("Duration", _duration);
        field("Ease", _ease);
        field("Next", _nextActions);
    }

protected:
    /// No tween: those behind it start at once.
    virtual Tween GetTween() { return Timer(); }
    virtual Tween FastAnimation() { return Timer(); }
    virtual void OnComplete();
    const NextActions& Next() const { return _nextActions; }
    /// Only waits.
    Tween Timer() { return Sequence(this).Wait(_duration); }

private:
    void Start(Tween tween);

    bool _playOnStart = false;
    bool _runEnabledOnly = false; // else also while its object is inactive
    float _delay = 0;
    float _duration = 0.3f;
    Ease _ease = Ease::OutQuad;
    NextActions _nextActions;
    Tween _tween;
};

class CanvasFadeTweenAction final : public BaseTweenAction {
public:
    void Describe(auto& field) {
        BaseTweenAction::Describe(field);
        field("Group", _canvasGroup, Required);
        field("EndValue", _endValue);
    }

protected:
    Tween GetTween() override;

private:
    Ref<CanvasGroup> _canvasGroup;
    float _endValue = 1;
};

class FadeTweenAction final : public BaseTweenAction {
public:
    void Describe(auto& field) {
        BaseTweenAction::Describe(field);
        field("Image", _image, Required);
        field("EndValue", _endValue);
    }

protected:
    Tween GetTween() override;

private:
    Ref<Image> _image;
    float _endValue = 1;
};

/// Base of those that scale an object of the template, or the one that they are given.
class ScalingTweenAction : public BaseTweenAction {
public:
    void SetTransform(SceneObject& object) override;
    void Describe(auto& field) {
        BaseTweenAction::Describe(field);
        field("Object", _scaledObject);
    }

protected:
    Ref<SceneObject> _scaledObject;
};

class ScaleTweenAction final : public ScalingTweenAction {
public:
    void Describe(auto& field) {
        ScalingTweenAction::Describe(field);
        field("Scale", _scale);
    }

protected:
    Tween GetTween() override;

private:
    float _scale = 1;
};

class ScaleVector3TweenAction final : public ScalingTweenAction {
public:
    void Describe(auto& field) {
        ScalingTweenAction::Describe(field);
        field("Scale", _scale);
    }

protected:
    Tween GetTween() override;

private:
    Vector2 _scale{1, 1};
};

ENUM(AxisType, None = 0, x = 1, y = 2, z = 3)

class ScaleSingleAxisTweenAction final : public ScalingTweenAction {
public:
    void Describe(auto& field) {
        ScalingTweenAction::Describe(field);
        field("Scale", _scale);
        field("Axis", _axis);
    }

protected:
    Tween GetTween() override;

private:
    float _scale = 1;
    AxisType _axis = AxisType::x;
};

/// Base of the moves to a place seen from the anchor. ResetPosition jumps there.
class AnchoredMoveTweenAction : public BaseTweenAction {
public:
    virtual void ResetPosition() = 0;
    void SetMovedObject(UiRect& object) { _movedObject = &object; }
    void Describe(auto& field) {
        BaseTweenAction::Describe(field);
        field("Object", _movedObject);
    }

protected:
    Ref<UiRect> _movedObject;
};

/// Along one side only.
class MoveToAnchorPosTweenAction : public AnchoredMoveTweenAction {
public:
    void ResetPosition() override;
    void Describe(auto& field) {
        AnchoredMoveTweenAction::Describe(field);
        field("Position", _position);
    }

protected:
    explicit MoveToAnchorPosTweenAction(Axis axis) : _axis(axis) {}
    Tween GetTween() override;

private:
    Axis _axis;
    float _position = 0;
};

class MoveToAnchorPosXTweenAction final : public MoveToAnchorPosTweenAction {
public:
    MoveToAnchorPosXTweenAction() : MoveToAnchorPosTweenAction(Axis::X) {}
};

class MoveToAnchorPosYTweenAction final : public MoveToAnchorPosTweenAction {
public:
    MoveToAnchorPosYTweenAction() : MoveToAnchorPosTweenAction(Axis::Y) {}
};

class MoveToAnchoredPositionTweenAction final : public AnchoredMoveTweenAction {
public:
    void ResetPosition() override;
    /// From now on it leads to where the object is now.
    void SetCurrent();
    void Describe(auto& field) {
        AnchoredMoveTweenAction::Describe(field);
        field("Position", _anchoredPosition);
    }

protected:
    Tween GetTween() override;
    Tween FastAnimation() override;

private:
    Vector2 _anchoredPosition;
};

/// To where another object is when the move begins.
class MoveToTargetTweenAction : public BaseTweenAction {
public:
    void Describe(auto& field) {
        BaseTweenAction::Describe(field);
        field("Target", _target, Required);
        field("Object", _movedObject, Required);
    }

protected:
    Tween GetTween() override;
    Ref<SceneObject> _target, _movedObject;
};

class MoveToTargetSingleAxisTweenAction final : public MoveToTargetTweenAction {
public:
    void Describe(auto& field) {
        MoveToTargetTweenAction::Describe(field);
        field("Axis", _axis);
    }

protected:
    Tween GetTween() override;

private:
    AxisType _axis = AxisType::None;
};

/// From where it is. One that loops never comes to those behind it.
class RotateTweenAction final : public BaseTweenAction {
public:
    void Describe(auto& field) {
        BaseTweenAction::Describe(field);
        field("Object", _rotatedObject, Required);
        field("Degrees", _endRotation);
        field("Loop", _loop);
    }

protected:
    Tween GetTween() override;
    void OnComplete() override;

private:
    Ref<SceneObject> _rotatedObject;
    float _endRotation = 0;
    bool _loop = false;
};

ENUM(EngineActionType, Show = 0, Hide = 1, PlayEffect = 2, StopEffect = 3)

struct EngineAction {
    EngineActionType Type = EngineActionType::Show;
    Ref<SceneObject> Object;

    void Describe(auto& field) {
        field("Type", Type);
        field("Object", Object, Required);
    }
};

/// Things that happen at once.
class EngineActionHandler final : public BaseAction {
public:
    void Run() override;
    void Describe(auto& field) { field("Actions", _actions); }

private:
    std::vector<EngineAction> _actions;
};

class WaitForNextFrameAction final : public BaseAction {
public:
    void Run() override;
    void Stop() override { _waiting.Cancel(); }
    void Describe(auto& field) { field("Next", _nextActions); }

private:
    NextActions _nextActions;
    DelayedCall _waiting;
};

/// Puts moved pieces back.
class ResetAnchoredPositionAction final : public Component {
public:
    void ResetPosition() const;
    void Describe(auto& field) {
        field("Moves", _anchoredPositions);
        field("Actions", _resetActions);
    }

private:
    std::vector<Ref<MoveToAnchoredPositionTweenAction>> _anchoredPositions;
    NextActions _resetActions;
};
