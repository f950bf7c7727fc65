// Counts down in game time and calls back once:
//
//     _timer = _timerBuilder.Create();                       // timer_builders.h; whoever keeps it keeps it alive
//     _timer->Run(3, [this] { Serve(); });
//
// The time is that of its update manager: paused, scaled or frozen along with it. The callback may start the timer
// again. A timer that is not needed any more is released.
#pragma once
#include "game/frame/time/tickable.h"
#include "game/frame/time/timer_view.h"

#include <functional>

class ICustomTimer : public virtual ICustomTickableObject {
public:
    /// Forgets an earlier run and its callback. No time at all: calls back on the next tick.
    virtual void Run(float time, std::function<void()> onTimer) = 0;
    /// Without calling back.
    virtual void Stop() = 0;
    /// Calls back at once, unless that has happened.
    virtual void StopWithAction() = 0;
    virtual bool IsRunning() const = 0;
    /// The part that is left, from 1 down to 0.
    virtual float Progress() const = 0;
    virtual float TimeLeft() const = 0;
};

class CustomTimer : public CustomTickableObject, public virtual ICustomTimer {
public:
    void Tick(float deltaTime) override;
    void Release() override;
    void Run(float time, std::function<void()> onTimer) override;
    void Stop() override;
    void StopWithAction() override;
    bool IsRunning() const override { return _running; }
    float Progress() const override { return _progress; }
    float TimeLeft() const override { return _timeLeft; }

protected:
    virtual void OnTick(float deltaTime);
    virtual void OnTimeLeftChanged([[maybe_unused]] float value) {}
    virtual void OnTimer();
    void SetTimeLeft(float seconds);

private:
    std::function<void()> _onTimer;
    float _totalTime = 0;
    float _timeLeft = 0;
    float _progress = 0;
    bool _running = false;
};

class CustomTimerWithView : public CustomTimer {
public:
    explicit CustomTimerWithView(ICustomTimerView& timerView) : _timerView(&timerView) {}
    void Run(float time, std::function<void()> onTimer) override;
    void Stop() override;

protected:
    void OnTimeLeftChanged(float value) override;
    virtual void UpdateView();

private:
    Ref<ICustomTimerView> _timerView;
};
