// All tweens that run.
#include "engine/base/frame_clock.h"
#include "engine/motion/running_tween.h"

#include <deque>

namespace {

std::deque<RunningTween> memory;
std::vector<RunningTween*> unused;
std::vector<RunningTween*> running; // in the order in which they were made
std::vector<RunningTween*> over;
Life scene; // whom sequences without an owner belong to

// Makes the memory ready for its next use. The list of elements keeps the room that it has taken.
void Free(RunningTween& tween, std::vector<Waiter>& waiters) {
    for (RunningTween* element : tween.Elements) Free(*element, waiters);
    for (Waiter& waiter : tween.Waiters) waiters.push_back(std::move(waiter));
    std::vector<RunningTween*> elements = std::move(tween.Elements);
    elements.clear();
    uint32_t nextUse = tween.Use + 1;
    tween = RunningTween();
    tween.Elements = std::move(elements);
    tween.Use = nextUse;
    unused.push_back(&tween);
}

// An element that has been killed, or left by its object, stays as long as its sequence. Nobody waits for that.
void LeaveElementsThatAreOut(RunningTween& sequence, std::vector<Waiter>& waiters) {
    for (RunningTween* element : sequence.Elements) {
        if (!element->Waiters.empty() && !element->Goes())
            for (Waiter& waiter : std::exchange(element->Waiters, {})) waiters.push_back(std::move(waiter));
        LeaveElementsThatAreOut(*element, waiters);
    }
}

// Nothing is freed while tweens are stepped, so they may end each other and themselves at any time.
void FreeWhatIsOver() {
    std::erase_if(running, [](RunningTween* tween) {
        if (tween->Sequence) return true; // it was put into a sequence, which owns it now
        bool isOver = tween->State == TweenState::Ended || tween->IsOut();
        if (isOver) over.push_back(tween);
        return isOver;
    });
    std::vector<Waiter> waiters;
    for (RunningTween* tween : running) LeaveElementsThatAreOut(*tween, waiters);
    for (RunningTween* tween : over) Free(*tween, waiters);
    over.clear();
    for (const Waiter& waiter : waiters) waiter.GoOn();
}

void Collect(const Life& target, RunningTween& tween, std::vector<Tween>& found) {
    if (tween.State == TweenState::Ended || tween.IsOut()) return;
    if (tween.Of == target && (!tween.Sequence || tween.State != TweenState::Made)) {
        found.push_back(tween.Handle());
        return;
    }
    for (RunningTween* element : tween.Elements) Collect(target, *element, found);
}

std::vector<Tween> TweensOf(const Living* target) {
    std::vector<Tween> found;
    if (!target) return found;
    for (RunningTween* tween : running)
        if (!tween->Sequence) Collect(target->SignOfLife(), *tween, found);
    return found;
}

} // namespace

RunningTween& RunningTween::Make(const Life& of) {
    if (unused.empty()) unused.push_back(&memory.emplace_back());
    RunningTween& tween = *unused.back();
    unused.pop_back();
    tween.Of = of;
    tween.MadeInFrame = FrameClock::Frame();
    running.push_back(&tween);
    return tween;
}

Tween Sequence(const Living* owner) { return RunningTween::Make(owner ? owner->SignOfLife() : scene).Handle(); }

void KillTweensOf(const Living* target) {
    for (const Tween& tween : TweensOf(target)) tween.Kill();
}
void CompleteTweensOf(const Living* target) {
    for (const Tween& tween : TweensOf(target)) tween.Complete();
}

void Tweens::Step(float seconds) {
    for (size_t i = 0; i < running.size(); i++) { // callbacks make new ones
        RunningTween& tween = *running[i];
        if (tween.IsPaused || tween.Sequence) continue;
        if (tween.MadeInFrame == FrameClock::Frame() || tween.State == TweenState::Ended || tween.IsOut()) continue;
        tween.Time += seconds * tween.Speed;
        tween.GoTo(tween.Time);
    }
    FreeWhatIsOver();
}
void Tweens::SetScene(const Living* owner) { scene = owner ? owner->SignOfLife() : Life(); }
