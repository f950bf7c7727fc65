#include "game/kitchen/dishes/animation/animation_commands.h"

#include "engine/device/sound.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

DESCRIBED(ObjectActiveState)
COMPONENT(MovingTweenAnimationCommand)
COMPONENT(EmptyAnimationCommand)
COMPONENT(ActiveSceneObjectAnimationCommand)
COMPONENT(ActiveStateAnimationCommand)
COMPONENT(PlaySoundCommand)

namespace {
void Call(const std::function<void()>& callback) {
    if (callback) callback();
}
} // namespace

void MovingTweenAnimationCommand::PlayAnimation(const CustomAnimationParameters& parameters, IDishwareViewAdapter*,
                                                std::function<void()> onFinishAnimation) {
    SceneObject& moved = _movingTransform ? *_movingTransform : Object();
    Vector2 end = _endPoint->Position().XY();
    if (parameters.Duration > 0) {
        _movingTweener = Sequence(this).Append(MoveTo(moved, end, parameters.Duration));
        if (onFinishAnimation) _movingTweener.Then(std::move(onFinishAnimation));
    } else {
        moved.SetPosition(end);
        Call(onFinishAnimation);
    }
}

void EmptyAnimationCommand::PlayAnimation(const CustomAnimationParameters& parameters,
                                          IDishwareViewAdapter* dishwareViewAdapter,
                                          std::function<void()> onFinishAnimation) {
    SimpleSkeletonAnimationCommand::PlayAnimation(parameters, dishwareViewAdapter, std::move(onFinishAnimation));
    _timer.Kill();
    _timer = Sequence(this).Wait(parameters.Duration).Then([this] { Finish(); });
}

void EmptyAnimationCommand::StopAnimation() {
    _timer.Kill();
    SimpleSkeletonAnimationCommand::StopAnimation();
}

void EmptyAnimationCommand::GenerateSkeletonAnimation(int grade, int position, float) {
    SimpleSkeletonAnimationCommand::GenerateSkeletonAnimation(grade, position, 0);
}

void InstantAnimationCommand::PlayAnimation(const CustomAnimationParameters&, IDishwareViewAdapter*,
                                            std::function<void()> onFinishAnimation) {
    Act();
    Call(onFinishAnimation);
}

void ActiveSceneObjectAnimationCommand::Act() {
    for (const ObjectActiveState& one : _objects)
        if (one.Object) one.Object->SetActive(one.State);
}

void ActiveStateAnimationCommand::SetTargetsActive(bool areActive) {
    for (const auto& target : _targets)
        if (target) target->SetActive(areActive);
}

void PlaySoundCommand::Act() {
    if (!_groupName.empty()) Sound::Play(_groupName);
}
