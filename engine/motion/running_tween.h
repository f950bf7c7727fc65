// The running side of a tween: what it is made of, where it stands, and how time moves it on. Games hold handles to it
// (tween.h).
//
// A tween changes a value; a sequence has elements, which are tweens and sequences themselves; a call in a sequence is
// an element without length. Time is counted from the beginning of each one, so a sequence hands its elements their own
// time and they do not know that they are part of something. What happens once (starts, calls, completions) happens in
// the order of time while time runs forwards. Values can also be shown for any time, which takes a sequence back.
#pragma once
#include "engine/base/life.h"
#include "engine/base/tasks.h"
#include "engine/motion/curve.h"
#include "engine/motion/tween.h"

#include <functional>
#include <memory>
#include <vector>

/// When somebody is called.
enum class TweenPoint : uint8_t { Start, Step, End };

struct TweenCallback {
    TweenPoint Point;
    std::function<void()> Call;
    std::unique_ptr<TweenCallback> Next;
};

enum class TweenState : uint8_t { Made, Delayed, Starting, Running, Ending, Ended };

struct RunningTween {
    // What it is made of.
    Life Of = Life::None();              // the object that it moves, or a sequence's owner
    std::unique_ptr<TweenedValue> Value; // none for a sequence
    std::vector<RunningTween*> Elements; // of a sequence, by their starts
    double Delay = 0;
    double PassLength = 0;
    int Passes = 1;
    bool IsBackAndForth = false;
    Ease Easing = Ease::Linear;
    float Amplitude = 0;
    float Period = 0; // in seconds; 0 is the usual one
    Curve DrawnEasing;
    std::unique_ptr<TweenCallback> Callbacks;
    std::vector<Waiter> Waiters;

    // How it runs by itself.
    bool IsPaused = false;
    float Speed = 1;
    uint64_t MadeInFrame = 0;

    // Its place in a sequence.
    RunningTween* Sequence = nullptr;
    double Start = 0;

    // Where it stands.
    TweenState State = TweenState::Made;
    bool IsKilled = false;
    int Pass = 0;
    double Time = 0;
    double Shown = 0;   // a sequence: the time of the pass that its elements show
    double Reached = 0; // a sequence: how far the pass has come; easings swing back behind it
    double JoinAt = 0;  // a sequence while it is filled: where a joined element begins

    uint32_t Use = 0; // handles of earlier uses of this memory are empty

    /// A new one, which runs by itself unless it becomes part of a sequence.
    static RunningTween& Make(const Life& of);
    Tween Handle() { return Tween(*this); }

    /// Killed, or left by the object that it belongs to.
    bool IsOut() const { return IsKilled || !Of.IsAlive(); }
    /// Neither it nor a sequence around it is out.
    bool Goes() const;
    bool IsMoving() const { return State == TweenState::Running && Goes(); }
    double Length() const { return Delay + Passes * PassLength; }

    void AddElement(double time, RunningTween& element);
    /// Forwards to this time, counted from its beginning. Everything on the way happens.
    void GoTo(double time);
    void Complete();

private:
    bool IsGoingBack(int pass) const { return IsBackAndForth && pass % 2 == 1; }
    bool Call(TweenPoint point);
    void Begin(double time);
    void End();
    void BeginNextPass();
    void Rewind();
    double EasedShare(int pass, double time) const;
    void GoThroughPass(double time);
    void GoThroughElements(double time);
    double NextMoment() const;
    RunningTween* NextChange(double latest) const;

    // Only values: nobody is called, and nothing begins or ends.
    void ShowValue(double share);
    void ShowAt(double time);
    void ShowElementsAt(double time);
    void TakeBack();
};
