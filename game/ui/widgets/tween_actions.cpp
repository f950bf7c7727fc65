#include "game/ui/widgets/tween_actions.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/particles.h"
#include "engine/ui/ui_motion.h"
#include "engine/ui/ui_rect.h"
#include "game/frame/log/logger.h"

DESCRIBED(EngineAction)
COMPONENT(BaseTweenAction)
COMPONENT(CanvasFadeTweenAction)
COMPONENT(FadeTweenAction)
COMPONENT(ScaleTweenAction)
COMPONENT(ScaleVector3TweenAction)
COMPONENT(ScaleSingleAxisTweenAction)
COMPONENT(MoveToAnchorPosXTweenAction)
COMPONENT(MoveToAnchorPosYTweenAction)
COMPONENT(MoveToAnchoredPositionTweenAction)
COMPONENT(MoveToTargetTweenAction)
COMPONENT(MoveToTargetSingleAxisTweenAction)
COMPONENT(RotateTweenAction)
COMPONENT(EngineActionHandler)
COMPONENT(WaitForNextFrameAction)
COMPONENT(ResetAnchoredPositionAction)

namespace {

void RunAll(const NextActions& actions) {
    for (const Ref<BaseAction>& action : NextActions(actions))
        if (action) action->Run();
}

} // namespace

// ---- What all tweens have in common

void BaseTweenAction::OnStart() {
    if (_playOnStart) Run();
}

void BaseTweenAction::Start(Tween tween) {
    _tween = Sequence(this).Append(tween.Easing(_ease)).Delay(_delay).Then([this] { OnComplete(); });
}

void BaseTweenAction::Run() {
    if (_runEnabledOnly && !IsActive()) return;
    _tween.Kill();
    if (Tween tween = GetTween(); tween.IsAlive())
        Start(tween);
    else
        RunAll(_nextActions);
}

void BaseTweenAction::FastRun() {
    _tween.Kill();
    if (Tween tween = FastAnimation(); tween.IsAlive()) return Start(tween);
    for (const Ref<BaseAction>& action : NextActions(_nextActions))
        if (action) action->FastRun();
}

void BaseTweenAction::OnComplete() { RunAll(_nextActions); }

Tween BaseTweenAction::RunTween(bool instant) {
    float duration = _duration;
    if (instant) _duration = 0;
    Run();
    _duration = duration;
    return _tween;
}

// ---- Looks

Tween CanvasFadeTweenAction::GetTween() { return FadeTo(_canvasGroup, _endValue, Duration()); }
Tween FadeTweenAction::GetTween() { return FadeTo(_image, _endValue, Duration()); }

void ScalingTweenAction::SetTransform(SceneObject& object) {
    _scaledObject = &object;
    for (const Ref<BaseAction>& action : Next())
        if (action) action->SetTransform(object);
}

Tween ScaleTweenAction::GetTween() { return ScaleTo(_scaledObject, _scale, Duration()); }
Tween ScaleVector3TweenAction::GetTween() { return ScaleTo(_scaledObject, _scale, Duration()); }

Tween ScaleSingleAxisTweenAction::GetTween() {
    if (_axis == AxisType::x) return ScaleXTo(_scaledObject, _scale, Duration());
    if (_axis == AxisType::y) return ScaleYTo(_scaledObject, _scale, Duration());
    if (_axis == AxisType::z) return Timer(); // a picture has no depth
    Logger::LogWarning("Объект " + Object().Name() + "имеет неверные настройки оси - " + NameOf(_axis));
    return {};
}

// ---- Places

Tween MoveToAnchorPosTweenAction::GetTween() {
    return _axis == Axis::X ? MoveAnchoredXTo(_movedObject, _position, Duration())
                            : MoveAnchoredYTo(_movedObject, _position, Duration());
}
Tween MoveToAnchoredPositionTweenAction::GetTween() {
    return MoveAnchoredTo(_movedObject, _anchoredPosition, Duration());
}
Tween MoveToAnchoredPositionTweenAction::FastAnimation() { return MoveAnchoredTo(_movedObject, _anchoredPosition, 0); }

void MoveToAnchorPosTweenAction::ResetPosition() {
    if (!_movedObject) return;
    Vector2 place = _movedObject->AnchoredPosition();
    Along(_axis, place) = _position;
    _movedObject->SetAnchoredPosition(place);
}
void MoveToAnchoredPositionTweenAction::ResetPosition() {
    if (_movedObject) _movedObject->SetAnchoredPosition(_anchoredPosition);
}
void MoveToAnchoredPositionTweenAction::SetCurrent() {
    if (_movedObject) _anchoredPosition = _movedObject->AnchoredPosition();
}

Tween MoveToTargetTweenAction::GetTween() { return MoveTo(_movedObject, _target->Position().XY(), Duration()); }

Tween MoveToTargetSingleAxisTweenAction::GetTween() {
    if (_axis == AxisType::x) return MoveXTo(_movedObject, _target->Position().X, Duration());
    if (_axis == AxisType::y) return MoveYTo(_movedObject, _target->Position().Y, Duration());
    if (_axis == AxisType::z) return Timer();
    return MoveToTargetTweenAction::GetTween();
}

Tween RotateTweenAction::GetTween() { return TurnBy(_rotatedObject, _endRotation, Duration()); }

void RotateTweenAction::OnComplete() {
    if (_loop)
        Run();
    else
        BaseTweenAction::OnComplete();
}

// ---- The others

void EngineActionHandler::Run() {
    for (const EngineAction& action : _actions) {
        auto* effect = action.Object->FindBelow<Particles>(true);
        switch (action.Type) {
        case EngineActionType::Show: action.Object->SetActive(true); break;
        case EngineActionType::Hide: action.Object->SetActive(false); break;
        case EngineActionType::PlayEffect:
            if (effect) effect->Play();
            break;
        case EngineActionType::StopEffect:
            if (effect) effect->Stop();
            break;
        }
    }
}

void WaitForNextFrameAction::Run() {
    _waiting.Cancel();
    _waiting = After(this, 0, [this] { RunAll(_nextActions); });
}

void ResetAnchoredPositionAction::ResetPosition() const {
    for (const auto& move : _anchoredPositions)
        if (move) move->ResetPosition();
    RunAll(_resetActions);
}
