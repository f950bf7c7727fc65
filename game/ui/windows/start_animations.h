// What moves by itself when the player comes to the town, such as the bar that fills after a won level. Whoever begins
// one counts it, and no window pops up before the last one has ended:
//
//     _startAnimations.Increment();  ...  _startAnimations.Decrement();
//
// AllAnimationsComplete is told once to those who have subscribed, and forgets them then.
#pragma once
#include "engine/base/events.h"
#include "game/frame/signals/signals.h"

class IMetagameAnimationsCounter {
public:
    virtual ~IMetagameAnimationsCounter() = default;
    virtual Event<>& AllAnimationsComplete() = 0;
    virtual int Counter() const = 0;
    virtual void Increment() = 0;
    virtual void Decrement() = 0;
};

/// When the player leaves the town in the middle of them, the next visit begins anew.
class MetagameAnimationsCounter final : public IMetagameAnimationsCounter, public ISceneReadyListener {
public:
    Event<>& AllAnimationsComplete() override { return _allAnimationsComplete; }
    int Counter() const override { return _counter; }
    void Increment() override;
    void Decrement() override;
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const SceneReadySignal& signal) override;

private:
    int _counter = 0;
    Event<> _allAnimationsComplete;
};
