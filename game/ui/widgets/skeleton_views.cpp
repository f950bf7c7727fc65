/*
 * Plays skeleton animations and tells the caller when they end, for windows, scenes and animator
 * states. Both players keep one callback, which a newer animation replaces. The random state uses
 * a SkeletonController: entering shows it and plays a pick, the end of that starts a timer or sets
 * the trigger at once, and leaving hides it.
 */
#include "game/ui/widgets/skeleton_views.h"

#include "engine/base/frame_clock.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/base/text.h"
#include "engine/scene/component_class.h"
#include "engine/ui/ui_rect.h"

COMPONENT(SkeletonGraphicAdapter)
COMPONENT(SkeletonInRect)
COMPONENT(SkeletonController)
COMPONENT(RandomSkeletonStateBehaviour)

// ---- In a window

void SkeletonGraphicAdapter::OnFieldsRead() {
    if (!_skeleton) _skeleton = Object().Find<Skeleton>();
}

void SkeletonGraphicAdapter::OnCreated() {
    _skeleton->Object().SetActive(!_hideOnCreate);
    _skeleton->Restart();
    _skeleton->Step(0);
}

// The name is checked only after the object is switched on and the tracks are cleared, so a
// missing animation still has those effects. The former entry and callback then stay in place.
void SkeletonGraphicAdapter::Play(const std::string& animationName, bool loop, bool clearTracks, Callback onComplete) {
    _skeleton->Object().SetActive(true);
    if (clearTracks) _skeleton->ClearTracks();
    if (_setToSetupPoseWhenPlayAnimation) _skeleton->SetToSetupPose();
    if (!_skeleton->Has(animationName))
        return Log::Warning(
            Format("Play animation failed: {0}. Animation is not exist: {1}", Object().Name(), animationName));
    _entry = _skeleton->Play(0, animationName, loop);
    _onComplete = std::move(onComplete);
    _entry->Completed.Subscribe(this, &SkeletonGraphicAdapter::OnCompleted);
}

void SkeletonGraphicAdapter::OnCompleted(SkeletonEntry& entry) {
    // An entry that has been replaced may still complete; it must not set off the callback of its
    // successor.
    if (_entry != &entry || !_onComplete) return;
    // Calling a copy matters because Play assigns _onComplete, which would destroy the function
    // while it runs.
    Callback call = _onComplete; // it may play the next one
    call(entry);
}

float SkeletonGraphicAdapter::GetDuration(const std::string& animationName) const {
    if (!_skeleton->Has(animationName))
        Log::Warning(Format("GetDuration failed: {0}. Animation is not exist: {1}", Object().Name(), animationName));
    return _skeleton->LengthOf(animationName);
}

void SkeletonInRect::OnLateFrame() {
    auto* skeleton = Object().Find<Skeleton>();
    UiRect* above = Object().Parent() ? UiRect::Find(*Object().Parent()) : nullptr;
    // Only the height counts: a rectangle 300 high and a canvas of 600 give a scale of 0.5. Done
    // each frame, so it follows later changes of size.
    if (skeleton && skeleton->Data() && above) Object().SetLocalScale(above->Size().Y / skeleton->Data()->Canvas.Y);
}

// ---- In a scene

void SkeletonController::OnFieldsRead() {
    if (!_skeletonAnimation) _skeletonAnimation = Object().FindBelow<Skeleton>(true);
}

void SkeletonController::SetAnimation(const std::string& name, std::function<void()> onComplete) {
    _skeletonAnimation->ClearTracks();
    _onComplete = std::move(onComplete);
    if (auto entry = _skeletonAnimation->Play(0, name))
        entry->Completed.Subscribe(this, &SkeletonController::OnCompleted);
}

void SkeletonController::Hide() {
    // A delayed Show still waiting would otherwise bring the skeleton back.
    _showing.Kill();
    _skeletonAnimation->SetShown(false);
}

void SkeletonController::OnCompleted(SkeletonEntry&) {
    // Emptied before the call, so it runs once, and a new callback set from inside by SetAnimation
    // is not lost.
    if (auto call = std::exchange(_onComplete, nullptr)) call();
}

void SkeletonController::Show(float delay) {
    _showing.Kill();
    auto show = [this] {
        if (_skeletonAnimation) _skeletonAnimation->SetShown(true);
    };
    if (delay > 0)
        _showing = Sequence(this).Wait(delay).Then(show);
    else
        show();
}

// ---- By itself

void RandomSkeletonStateBehaviour::LeadOn(Animator& animator) {
    // Stops the countdown so that OnStateFrame does not set the trigger again on the following
    // frames.
    _runTimer = false;
    animator.SetTrigger(NextStateTrigger);
}

void RandomSkeletonStateBehaviour::OnStateEntered(Animator& animator) {
    _runTimer = false;
    const std::string& name = animator.Object().Name();
    if (!_skeletonController) _skeletonController = animator.Object().Find<SkeletonController>();
    if (!_skeletonController) return Log::Warning("Объект: " + name + ". На объекте нет SkeletonController.");
    if (_animations.empty()) {
        Log::Warning("Объект: " + name + ". Не заполнены анимации в стейте аниматора.");
        // With nothing to play no end would ever be reported, so the state is left at once.
        return LeadOn(animator);
    }
    _skeletonController->Show(_delayBeforeShow);
    // The animator is held by reference and must still exist when the animation ends.
    _skeletonController->SetAnimation(Random::Shared().Pick(_animations), [this, &animator] {
        _timer = _delayBeforeNextState;
        // A delay of 2 is counted down in OnStateFrame from the end of the animation; with 0 the
        // trigger is set right here.
        _runTimer = _delayBeforeNextState > 0;
        if (!_runTimer) LeadOn(animator);
    });
}

void RandomSkeletonStateBehaviour::OnStateFrame(Animator& animator) {
    if (!_runTimer) return;
    _timer -= FrameClock::Step();
    if (_timer <= 0) LeadOn(animator);
}

void RandomSkeletonStateBehaviour::OnStateLeft(Animator&) {
    // Also cancels a Show whose delay has not yet passed.
    if (_skeletonController) _skeletonController->Hide();
}
