#include "engine/motion/running_tween.h"

#include "engine/base/boundary.h"

#include <algorithm>
#include <cmath>
#include <ranges>

namespace {
constexpr double Tolerance = 1e-5; // three steps of 0.1 are 0.3
}

bool RunningTween::Goes() const {
    for (const RunningTween* tween = this; tween; tween = tween->Sequence)
        if (tween->IsOut()) return false;
    return true;
}

void RunningTween::AddElement(double time, RunningTween& element) {
    element.Sequence = this;
    element.Start = time + std::exchange(element.Delay, 0);
    auto place = std::ranges::upper_bound(Elements, element.Start, {}, &RunningTween::Start);
    Elements.insert(place, &element);
    PassLength = std::max(PassLength, element.Start + element.Length());
    JoinAt = time;
}

// False when a callback has ended it: then nothing after that happens.
bool RunningTween::Call(TweenPoint point) {
    for (const TweenCallback* one = Callbacks.get(); one; one = one->Next.get()) {
        if (one->Point != point) continue;
        Guarded("callback of a tween", one->Call);
        if (!Goes()) return false;
    }
    return true;
}

// Any callback may complete the whole tween, so each state is left before somebody is called.
void RunningTween::Begin(double time) {
    if (State == TweenState::Made) State = TweenState::Delayed;
    if (State == TweenState::Delayed && time + Tolerance >= Delay) {
        State = TweenState::Starting;
        if (!Call(TweenPoint::Start)) return;
    }
    if (State != TweenState::Starting) return;
    State = TweenState::Running;
    if (!Value) return;
    bool hasStart = false;
    Guarded("start of a tween", [&] {
        Value->Begin();
        hasStart = true;
    });
    if (!hasStart) Value = nullptr; // its time passes and its callbacks come, but there is nothing to move from
}

void RunningTween::GoTo(double time) {
    Begin(time);
    if (!IsMoving()) return;
    bool isInstant = PassLength <= Tolerance;
    if (isInstant && Passes == Tween::Endless) { // one pass for each step
        GoThroughPass(PassLength);
        if (IsMoving() && Call(TweenPoint::Step)) BeginNextPass();
        return;
    }
    double played = std::max(time - Delay, 0.0);
    while (played + Tolerance >= (Pass + 1) * PassLength) {
        GoThroughPass(PassLength);
        if (!IsMoving()) return;
        if (Pass + 1 == Passes) return End();
        if (!isInstant && played - Tolerance <= (Pass + 1) * PassLength) { // the end is seen before the next pass
            Call(TweenPoint::Step);
            return;
        }
        BeginNextPass();
    }
    GoThroughPass(played - Pass * PassLength);
    if (IsMoving()) Call(TweenPoint::Step);
}

void RunningTween::Complete() {
    if (State >= TweenState::Ending || IsOut()) return;
    if (Passes == Tween::Endless)
        IsKilled = true;
    else
        GoTo(Length());
}

void RunningTween::End() {
    State = TweenState::Ending;
    if (!Call(TweenPoint::Step)) return;
    State = TweenState::Ended; // from here on it is over, and killing it takes nobody's completion away
    if (!Call(TweenPoint::End)) return;
    for (const Waiter& waiter : std::exchange(Waiters, {})) waiter.GoOn();
}

void RunningTween::BeginNextPass() {
    Pass++;
    if (Value || IsGoingBack(Pass)) return;
    TakeBack();
    for (RunningTween* element : Elements) element->Rewind();
    Shown = Reached = 0;
}

void RunningTween::Rewind() {
    State = TweenState::Made;
    Pass = 0;
    Shown = Reached = 0;
    for (RunningTween* element : Elements) element->Rewind();
}

// How much of the way is covered at this time of a pass.
double RunningTween::EasedShare(int pass, double time) const {
    double share = 1; // exactly, so that the end value is met
    if (PassLength <= Tolerance)
        share = time < 0 ? 0 : 1;
    else if (std::abs(PassLength - time) > Tolerance)
        share = time / PassLength;
    if (IsGoingBack(pass)) share = 1 - share;
    if (!DrawnEasing.empty()) return ValueAt(DrawnEasing, static_cast<float>(share));
    if (Easing == Ease::Linear) return share;
    float period = Period > 0 && PassLength > 0 ? Period / static_cast<float>(PassLength) : 0.3f;
    return Eased(Easing, static_cast<float>(share), Amplitude, period);
}

void RunningTween::GoThroughPass(double time) {
    double share = EasedShare(Pass, time);
    if (Value)
        ShowValue(share);
    else if (IsGoingBack(Pass))
        ShowElementsAt(share * PassLength);
    else
        GoThroughElements(share * PassLength);
}

void RunningTween::GoThroughElements(double time) {
    double inside = std::clamp(time, 0.0, PassLength);
    if (inside >= Reached) {
        if (Shown != Reached) ShowElementsAt(Reached);
        while (RunningTween* next = NextChange(inside)) {
            double moment = next->NextMoment();
            if (next->State < TweenState::Running)
                next->Begin(0);
            else if (moment < next->Length())
                next->GoThroughElements(moment);
            else
                next->GoTo(next->Length());
            if (!IsMoving()) return;
        }
        for (RunningTween* element : Elements) {
            if (element->Start > inside) break;
            if (element->State == TweenState::Running && !element->IsOut()) element->GoTo(inside - element->Start);
            if (!IsMoving()) return;
        }
        Shown = Reached = inside;
    }
    if (std::abs(time - Shown) > Tolerance) ShowElementsAt(time); // the easing swings back, or beyond the ends
}

// When something happens next to a part of a sequence, counted from its beginning: now, when it has yet to begin.
// A sequence tells of its elements too, so that all that happens in a long step keeps its order. One that loops or
// bends its time happens as a whole.
double RunningTween::NextMoment() const {
    if (State < TweenState::Running) return 0;
    if (Value || Passes != 1 || Easing != Ease::Linear || !DrawnEasing.empty()) return Length();
    const RunningTween* next = NextChange(PassLength);
    return next ? std::clamp(next->Start + next->NextMoment(), Reached, Length()) : Length();
}

// The element to which something happens next, if that is due. At the same moment the one that began earlier comes
// first, so that a value has arrived before the next movement starts from it.
RunningTween* RunningTween::NextChange(double latest) const {
    RunningTween* next = nullptr;
    double earliest = latest + Tolerance;
    for (RunningTween* element : Elements) {
        if (element->Start > earliest) break;
        if (element->State >= TweenState::Ending || element->IsOut()) continue;
        double time = element->Start + element->NextMoment();
        if (next ? time >= earliest - Tolerance : time > earliest) continue;
        next = element;
        earliest = time;
    }
    return next;
}

void RunningTween::ShowValue(double share) {
    Guarded("step of a tween", [&] { Value->Show(static_cast<float>(share)); });
}

void RunningTween::ShowAt(double time) {
    if (State < TweenState::Running || IsOut()) return;
    int pass = Passes - 1;
    if (PassLength > Tolerance) pass = std::clamp(static_cast<int>(std::floor(time / PassLength)), 0, pass);
    double share = EasedShare(pass, time - pass * PassLength);
    if (Value)
        ShowValue(share);
    else
        ShowElementsAt(share * PassLength);
}

void RunningTween::ShowElementsAt(double time) {
    if (time < Shown) {
        for (RunningTween* element : std::views::reverse(Elements))
            if (element->Start > time && element->Start <= Shown) element->TakeBack();
    } else {
        for (RunningTween* element : Elements) {
            double end = element->Start + element->Length();
            if (end > Shown && end < time) element->ShowAt(element->Length());
        }
    }
    for (RunningTween* element : Elements) {
        double end = element->Start + element->Length();
        bool isUnderWay = element->Start <= time && time <= end + Tolerance;
        bool isCarriedBeyond =
            (time > PassLength && end >= PassLength - Tolerance) || (time < 0 && element->Start <= 0);
        if (isUnderWay || isCarriedBeyond) element->ShowAt(time - element->Start);
    }
    Shown = time;
}

void RunningTween::TakeBack() {
    if (State < TweenState::Running || IsOut()) return;
    if (Value) ShowValue(0);
    for (RunningTween* element : std::views::reverse(Elements)) element->TakeBack();
    Shown = -1; // before its beginning: what lies right there must be shown again too
}
