/*
 * Turns the calls on a handle into changes of the pooled RunningTween behind it. Calls reach it
 * through Get, which gives null once that memory serves another use, so late calls fall away.
 * Delay, passes and the elements of a sequence are settled before the first step, while easing,
 * speed, pause and callbacks can still be set later. Append, Join and Insert differ only in the
 * start time that they hand to Add. Tweens::Step does the running and frees the memory afterwards.
 */
#include "engine/motion/tween.h"

#include "engine/base/log.h"
#include "engine/motion/property.h"
#include "engine/motion/running_tween.h"

#include <limits>

Tween::Tween(RunningTween& tween) : _tween(&tween), _use(tween.Use) {}

// Freeing a tween raises its Use by one, so a handle made at use 4 finds 5 there and gets null,
// not the tween that has moved in since.
RunningTween* Tween::Get() const { return _tween && _tween->Use == _use ? _tween : nullptr; }

// An empty or stale handle and a tween that is out give null in silence; only one that has begun
// or stands in a sequence is worth a line in the log.
RunningTween* Tween::BeforeItsFirstStep(const char* call) const {
    RunningTween* tween = Get();
    if (!tween || tween->IsOut()) return nullptr;
    if (tween->State == TweenState::Made && !tween->Sequence) return tween;
    Log::Error(fmt::format("{} comes too late: the tween has begun, or is part of a sequence", call));
    return nullptr;
}

// ---- How it goes
Tween Tween::Easing(Ease ease) const { return Easing(ease, UsualAmplitude(ease)); }

Tween Tween::Easing(Ease ease, float amplitude, float period) const {
    if (RunningTween* tween = Get()) {
        tween->Easing = ease;
        tween->Amplitude = amplitude;
        tween->Period = period;
        // Without this a curve drawn earlier would stay beside the ease named now.
        tween->DrawnEasing.clear();
    }
    return *this;
}

Tween Tween::Easing(const std::vector<CurveKey>& drawn) const {
    if (RunningTween* tween = Get()) tween->DrawnEasing = drawn;
    return *this;
}

Tween Tween::Delay(float seconds) const {
    if (RunningTween* tween = BeforeItsFirstStep("a delay")) tween->Delay = std::max(seconds, 0.0f);
    return *this;
}

Tween Tween::Loop(int times) const {
    if (RunningTween* tween = BeforeItsFirstStep("a loop")) {
        // Endless is -1, so it is told apart before the clamp, which would make it 1. Loop(0) and
        // Loop(-5) both run once.
        tween->Passes = times == Endless ? Endless : std::max(times, 1);
        tween->IsBackAndForth = false;
    }
    return *this;
}

Tween Tween::BackAndForth(int passes) const {
    if (RunningTween* tween = BeforeItsFirstStep("a loop")) {
        tween->Passes = passes == Endless ? Endless : std::max(passes, 1);
        tween->IsBackAndForth = true;
    }
    return *this;
}

// ---- What a sequence consists of
// None, and a line in the log, when nothing can be added any more.
RunningTween* Tween::OpenSequence() const {
    RunningTween* sequence = Get();
    if (sequence && sequence->IsOut()) return nullptr; // ended by its owner: nobody waits for the element
    // Having no Value is what marks a sequence; StartTween hands one to the tweens that it makes.
    if (sequence && !sequence->Value && sequence->State == TweenState::Made && !sequence->Sequence) return sequence;
    Log::Error("only a sequence takes elements, and only before it begins or becomes part of another one");
    return nullptr;
}

Tween Tween::Add(double time, Tween element) const {
    RunningTween* added = element.Get();
    if (!added || added->IsOut()) return *this; // no tween
    // A sequence inside itself would send the walks over Elements, such as the one that frees
    // them, round without end.
    if (added->State != TweenState::Made || added->Sequence || element._tween == _tween) {
        Log::Error("a tween that has begun, or is part of a sequence, cannot be added to another one");
        return *this;
    }
    RunningTween* sequence = OpenSequence();
    if (!sequence) {
        // It already stands in the list of running tweens and would otherwise start by itself in a
        // later frame.
        element.Kill();
        return *this;
    }
    if (added->Passes == Endless) {
        Log::Error("a sequence cannot hold an endless tween: it runs once");
        added->Passes = 1;
    }
    sequence->AddElement(std::max(time, 0.0), *added);
    return *this;
}

namespace {
// A call is an element without length.
Tween CallIn(const RunningTween* sequence, std::function<void()> call) {
    // An empty sequence with the same owner as the one that takes it; the call hangs on its end.
    Tween element = sequence ? RunningTween::Make(sequence->Of).Handle() : Sequence();
    return element.Then(std::move(call));
}
} // namespace

Tween Tween::Append(Tween element) const { return Add(Get() ? Get()->PassLength : 0, element); }
Tween Tween::Append(std::function<void()> call) const { return Append(CallIn(Get(), std::move(call))); }
Tween Tween::Join(Tween element) const { return Add(Get() ? Get()->JoinAt : 0, element); }
Tween Tween::Join(std::function<void()> call) const { return Join(CallIn(Get(), std::move(call))); }
Tween Tween::Insert(float time, Tween element) const { return Add(time, element); }
Tween Tween::Insert(float time, std::function<void()> call) const {
    return Insert(time, CallIn(Get(), std::move(call)));
}

Tween Tween::Wait(float seconds) const {
    if (RunningTween* sequence = OpenSequence()) {
        // Taken before the length grows: with 0.5 seconds so far, Wait(0.2) makes the next Join
        // begin at 0.5 and the next Append at 0.7.
        sequence->JoinAt = sequence->PassLength;
        sequence->PassLength += std::max(seconds, 0.0f);
    }
    return *this;
}

Tween Tween::WaitFirst(float seconds) const {
    if (RunningTween* sequence = OpenSequence()) {
        double shift = std::max(seconds, 0.0f);
        // Elements keep their distances: starts of 0 and 0.5 in a length of 0.8 become 0.2, 0.7
        // and 1.0 after WaitFirst(0.2). A Join that follows begins with the new interval, at 0.
        for (RunningTween* element : sequence->Elements) element->Start += shift;
        sequence->PassLength += shift;
        sequence->JoinAt = 0;
    }
    return *this;
}

// ---- Who hears of it
Tween Tween::Call(TweenPoint point, std::function<void()> call) const {
    RunningTween* tween = Get();
    if (!tween || !call) return *this;
    // Points at the slot to fill, not at a node, so an empty list needs no case of its own. Adding
    // at the end keeps the order of the calls.
    std::unique_ptr<TweenCallback>* last = &tween->Callbacks;
    while (*last) last = &(*last)->Next;
    *last = std::make_unique<TweenCallback>(TweenCallback{point, std::move(call), nullptr});
    return *this;
}

Tween Tween::OnStart(std::function<void()> call) const { return Call(TweenPoint::Start, std::move(call)); }
Tween Tween::OnStep(std::function<void()> call) const { return Call(TweenPoint::Step, std::move(call)); }
Tween Tween::Then(std::function<void()> call) const { return Call(TweenPoint::End, std::move(call)); }

// Get is not null here: co_await suspends only after await_ready has found the tween alive.
void Tween::AddWaiter(Waiter waiter) const { Get()->Waiters.push_back(std::move(waiter)); }

// ---- While it runs
Tween Tween::Speed(float factor) const {
    // Step multiplies the frame's seconds by this, so 0 holds the tween still, and a negative
    // factor counts as 0 instead of turning time back.
    if (RunningTween* tween = Get()) tween->Speed = std::max(factor, 0.0f);
    return *this;
}

Tween Tween::Pause() const {
    if (RunningTween* tween = Get()) tween->IsPaused = true;
    return *this;
}

Tween Tween::Play() const {
    if (RunningTween* tween = Get()) tween->IsPaused = false;
    return *this;
}

void Tween::Kill() const {
    // Only a mark: memory is freed at the end of Tweens::Step, so a callback may kill the very
    // tween that calls it.
    if (RunningTween* tween = Get(); tween && tween->State != TweenState::Ended) tween->IsKilled = true;
}

void Tween::Complete() const {
    if (RunningTween* tween = Get()) tween->Complete();
}

bool Tween::IsAlive() const {
    const RunningTween* tween = Get();
    // An ended tween keeps its use until the step frees it, so Get alone does not tell that it is
    // over.
    return tween && tween->State != TweenState::Ended && tween->Goes();
}

bool Tween::IsPlaying() const {
    if (!IsAlive()) return false;
    // Step passes over elements and looks at the pause of the outermost sequence, so an element's
    // own flag does not count here.
    const RunningTween* outermost = _tween;
    while (outermost->Sequence) outermost = outermost->Sequence;
    return !outermost->IsPaused;
}

float Tween::Length() const {
    const RunningTween* tween = Get();
    if (!tween) return 0;
    if (tween->Passes == Endless) return std::numeric_limits<float>::infinity();
    return static_cast<float>(tween->Length());
}

// ---- New ones
Tween StartTween(const Living* target, float seconds, std::unique_ptr<TweenedValue> value) {
    if (!target) return {};
    RunningTween& tween = RunningTween::Make(target->SignOfLife());
    tween.Value = std::move(value);
    tween.PassLength = std::max(seconds, 0.0f);
    // A default that a later Easing replaces. Sequences are not made here, so they do not get it.
    return tween.Handle().Easing(Ease::OutQuad);
}

namespace {
template <class Number>
struct NumberOnItsWay final : TweenedValue {
    NumberOnItsWay(Number from, Number to, std::function<void(Number)> set) : From(from), To(to), Set(std::move(set)) {}
    // Both ends are given, so there is nothing to read.
    void Begin() override {}
    void Show(float share) override { Set(ValueBetween(From, To, share)); }

    Number From, To;
    std::function<void(Number)> Set;
};
} // namespace

Tween TweenNumber(const Living* owner, float from, float to, float seconds, std::function<void(float)> set) {
    return StartTween(owner, seconds, std::make_unique<NumberOnItsWay<float>>(from, to, std::move(set)));
}

Tween TweenCounter(const Living* owner, int from, int to, float seconds, std::function<void(int)> set) {
    return StartTween(owner, seconds, std::make_unique<NumberOnItsWay<int>>(from, to, std::move(set)));
}
