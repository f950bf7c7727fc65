#include "game/ui/widgets/birds.h"

#include "engine/base/frame_clock.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/scene/component_class.h"
#include "game/ui/widgets/skeleton_views.h"

#include <algorithm>
#include <cmath>

COMPONENT(BirdAmbientController)
COMPONENT(BirdIdleState)
COMPONENT(BirdFlyState)
COMPONENT(BirdLandingState)

// ---- The bird

Vector2 BirdAmbientController::UpdateTargetPosition() {
    if (!HasSomewhereToGo()) return Object().Position().XY();
    int step = 1 + Random::Shared().Below(static_cast<int>(_waypoints.size()) - 1);
    _currentPointIndex = (_currentPointIndex + step) % static_cast<int>(_waypoints.size());
    return _targetPosition = _waypoints[static_cast<size_t>(_currentPointIndex)];
}

Ref<SkeletonEntry> BirdAmbientController::Play(const std::string& name, bool isLooping) {
    if (!_skeletonAnimation) _skeletonAnimation = Object().FindBelow<Skeleton>(true);
    if (_skeletonAnimation) return _skeletonAnimation->Play(0, name, isLooping);
    Log::Warning(Object().Name() + " has no skeleton");
    return {};
}

void BirdAmbientController::SetAnimation(const std::string& name, std::function<void()> onComplete) {
    _onComplete = std::move(onComplete);
    if (auto entry = Play(name, false)) entry->Completed.Subscribe(this, &BirdAmbientController::OnCompleted);
}

void BirdAmbientController::OnCompleted(SkeletonEntry&) {
    if (auto call = std::exchange(_onComplete, nullptr)) call();
}

// ---- Its states

BirdAmbientController& BirdState::BirdOf(Animator& animator) {
    return *animator.Object().Find<BirdAmbientController>();
}

void BirdIdleState::OnStateEntered(Animator& animator) {
    BirdOf(animator).SetLoopAnimation(AnimName());
    _timer = Random::Shared().Between(4, 8);
}

void BirdIdleState::OnStateFrame(Animator& animator) {
    if (!BirdOf(animator).HasSomewhereToGo()) return;
    _timer -= FrameClock::Step();
    if (_timer < 0) animator.SetTrigger(NextStateTrigger);
}

void BirdIdleState::OnStateLeft(Animator& animator) {
    SceneObject& bird = animator.Object();
    bool fliesRight = BirdOf(animator).UpdateTargetPosition().X > bird.Position().X;
    Vector2 scale = bird.LocalScale();
    bird.SetLocalScale(Vector2{fliesRight ? std::abs(scale.X) : -std::abs(scale.X), scale.Y});
}

void BirdFlyState::OnStateEntered(Animator& animator) { BirdOf(animator).SetLoopAnimation(AnimName()); }

// Straight ahead, and softly onto the perch.
void BirdFlyState::OnStateFrame(Animator& animator) {
    constexpr float SoftFrom = 0.5f, Landed = 0.05f;
    const BirdAmbientController& controller = BirdOf(animator);
    SceneObject& bird = animator.Object();
    Vector2 place = bird.Position().XY(), way = controller.TargetPosition() - place;
    float distance = Length(way), seconds = FrameClock::Step();
    if (distance > SoftFrom)
        bird.SetPosition(place + way * (controller.FlySpeed() * seconds / distance));
    else
        bird.SetPosition(place + way * std::clamp(seconds * controller.FlySpeed() * 0.4f, 0.0f, 1.0f));
    if (distance < Landed) animator.SetTrigger(NextStateTrigger);
}

void BirdLandingState::OnStateEntered(Animator& animator) {
    BirdOf(animator).SetAnimation(AnimName(), [&animator] { animator.SetTrigger(NextStateTrigger); });
}
