// Movements that run by themselves, and sequences of them that read like a sentence.
//
//     Tween flight = MoveTo(_icon, target, 0.3f).Easing(Ease::OutBack);
//     Sequence(this).Append(MoveTo(_icon, target, 0.3f)).Join(FadeTo(_group, 1, 0.3f)).Then([this] { Open(); });
//     flight.Kill();  flight.Complete();  co_await flight;
//
// A tween takes its first step in the next frame, wherever in this frame it was made; so there is time to say how it
// goes, or to make it part of a sequence, and even one of no length ends in the next frame. The value that it starts
// from is read when it starts. It ends with the object that it moves, without a further word: whoever hands it a
// callback for somebody else's sake puts it into a Sequence of that somebody.
//
// Tweens run on frame time, also while the game is paused and on inactive objects. Modules that own objects offer
// MoveTo, FadeTo and the like; see property.h for how they are made.
#pragma once
#include "engine/base/tasks.h"
#include "engine/motion/easing.h"

#include <functional>
#include <memory>
#include <vector>

template <class Value>
struct CurveKeyOf;
using CurveKey = CurveKeyOf<float>;
struct RunningTween;
enum class TweenPoint : uint8_t;

/// A handle to a tween or to a sequence. An empty one, and one whose tween is over, take every call and do nothing.
class Tween {
public:
    static constexpr int Endless = -1;

    /// "No tween": a sequence accepts it and adds nothing.
    Tween() = default;

    // How it goes. Said before its first step, and before it becomes part of a sequence.

    /// Out-quad where nothing is said; a sequence runs evenly. On a sequence it bends the time of the whole.
    Tween Easing(Ease ease) const;
    /// With the amplitude of `Eased`; `period` is in seconds, none is 0.3 of the whole time.
    Tween Easing(Ease ease, float amplitude, float period = 0) const;
    Tween Easing(const std::vector<CurveKey>& drawn) const;
    /// Waits first. In a sequence the place of the tween moves by as much.
    Tween Delay(float seconds) const;
    /// Runs so many times, each time from the beginning. In a sequence nothing can be endless.
    Tween Loop(int times = Endless) const;
    /// Each pass takes back the one before it. On the way back a sequence only moves values and calls nobody.
    Tween BackAndForth(int passes = Endless) const;

    // What a sequence consists of: tweens, other sequences, calls and intervals. An element begins ...

    /// ... after the longest of what stands so far.
    Tween Append(Tween element) const;
    Tween Append(std::function<void()> call) const;
    /// ... together with the one added last; after an interval: at the interval's beginning.
    Tween Join(Tween element) const;
    Tween Join(std::function<void()> call) const;
    /// ... at this time of the sequence.
    Tween Insert(float time, Tween element) const;
    Tween Insert(float time, std::function<void()> call) const;
    /// Appends an interval.
    Tween Wait(float seconds) const;
    /// Puts an interval in front of everything.
    Tween WaitFirst(float seconds) const;

    // Who hears of it. Several add up and are called in this order.

    /// After the delay, before the value to start from is read.
    Tween OnStart(std::function<void()> call) const;
    Tween OnStep(std::function<void()> call) const;
    /// When all of it has run out or was completed.
    Tween Then(std::function<void()> call) const;

    // While it runs. A tween inside a sequence follows the sequence's speed, pause and play.

    Tween Speed(float factor) const;
    Tween Pause() const;
    Tween Play() const;
    /// Ends it where it stands. Nobody is called. Inside a sequence its time still passes.
    void Kill() const;
    /// Jumps to the end, element by element, and calls everybody who is still to be called. An endless one just ends.
    void Complete() const;

    /// False once it has run out, when its completions are called.
    bool IsAlive() const;
    /// Alive and not paused.
    bool IsPlaying() const;
    /// All seconds that it takes, with its delay and all passes; infinite for an endless one.
    float Length() const;

    // co_await: goes on when it is over, in whatever way.

    bool await_ready() const { return !IsAlive(); }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> place) const {
        AddWaiter(Waiter(place));
    }
    void await_resume() const {}

private:
    friend struct RunningTween;
    Tween(RunningTween& tween);
    RunningTween* Get() const;
    RunningTween* BeforeItsFirstStep(const char* call) const;
    RunningTween* OpenSequence() const;
    Tween Add(double time, Tween element) const;
    Tween Call(TweenPoint point, std::function<void()> call) const;
    void AddWaiter(Waiter waiter) const;

    RunningTween* _tween = nullptr; // its memory is used again, never freed
    uint32_t _use = 0;              // which of its uses is meant
};

/// An empty sequence, to be filled. It ends with its owner; without one it belongs to the running scene.
Tween Sequence(const Living* owner = nullptr);

/// Hands over numbers on the way from one to the other.
Tween TweenNumber(const Living* owner, float from, float to, float seconds, std::function<void(float)> set);
Tween TweenCounter(const Living* owner, int from, int to, float seconds, std::function<void(int)> set);

/// Ends all tweens of one object: those that run by themselves, its sequences, and what other sequences are moving of
/// it right now. An element that is still to come in a sequence is left alone.
void KillTweensOf(const Living* target);
void CompleteTweensOf(const Living* target);

/// What a tween changes.
class TweenedValue {
public:
    virtual ~TweenedValue() = default;
    /// Reads the value to start from.
    virtual void Begin() = 0;
    /// 0 is the start, 1 the end. An easing may carry the share a little beyond.
    virtual void Show(float share) = 0;
};
/// A tween that changes `value` for as long as the target lives. No target: no tween.
Tween StartTween(const Living* target, float seconds, std::unique_ptr<TweenedValue> value);

/// The application's part.
class Tweens {
public:
    /// Once a frame, after the tasks.
    static void Step(float seconds);
    /// Whom sequences without an owner belong to from now on; null is the application.
    static void SetScene(const Living* scene);
};
