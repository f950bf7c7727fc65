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

// Makes the memory ready for the next use and keeps what its lists have room for.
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

// Nothing is freed while tweens are stepped, so they may end each other and themselves at any time.
void FreeWhatIsOver() {
    std::erase_if(running, [](RunningTween* tween) {
        if (tween->Sequence) return true; // it was put into a sequence, which owns it now
        bool isOver = tween->State == TweenState::Ended || tween->IsOut();
        if (isOver) over.push_back(tween);
        return isOver;
    });
    std::vector<Waiter> waiters;
    for (RunningTween* tween : over) Free(*tween, waiters);
    over.clear();
    for (const Waiter& waiter : waiters) waiter.GoOn();
}

void StepAll(float seconds, bool isFixedStep) {
    for (size_t i = 0; i < running.size(); i++) { // callbacks make new ones
        RunningTween& tween = *running[i];
        if (tween.IsInFixedSteps != isFixedStep || tween.IsPaused || tween.Sequence) continue;
        if (tween.MadeInFrame == FrameClock::Frame() || tween.State == TweenState::Ended || tween.IsOut()) continue;
        tween.Time += seconds * tween.Speed;
        tween.GoTo(tween.Time);
    }
    FreeWhatIsOver();
}

template <class Act>
void ForThoseOf(const Life& target, RunningTween& tween, Act act) {
    if (tween.State == TweenState::Ended || tween.IsOut()) return;
    if (tween.Of == target && (!tween.Sequence || tween.State != TweenState::Made)) return act(tween);
    for (RunningTween* element : tween.Elements) ForThoseOf(target, *element, act);
}

template <class Act>
void ForTweensOf(const Living* target, Act act) {
    if (!target) return;
    const Life life = target->SignOfLife(); // a copy: a callback may destroy the target
    for (size_t i = 0, count = running.size(); i < count; i++)
        if (!running[i]->Sequence) ForThoseOf(life, *running[i], act);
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
    ForTweensOf(target, [](RunningTween& tween) { tween.IsKilled = true; });
}
void CompleteTweensOf(const Living* target) {
    ForTweensOf(target, [](RunningTween& tween) { tween.Complete(); });
}

void Tweens::Step(float seconds) { StepAll(seconds, false); }
void Tweens::FixedStep(float seconds) { StepAll(seconds, true); }
void Tweens::SetScene(const Living* owner) { scene = owner ? owner->SignOfLife() : Life(); }
