// The timers of a level are shown in the gameplay window, which opens after they have been made. Until then, and
// whenever there is no window, their views are these proxies.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/life.h"
#include "game/frame/time/timer_view.h"

#include <map>

ENUM(TimerKind, Restriction = 0, Combo = 1, Freezing = 2)

class ITimerViewProxy : public virtual ICustomTimerView {
public:
    /// From now on this view is the one that is seen.
    virtual void InitView(ICustomTimerView& timerView) = 0;
};

class TimerViewProxy final : public ITimerViewProxy, public Living {
public:
    void InitView(ICustomTimerView& timerView) override { _timerView = &timerView; }
    void SetProgress(float progress) override {
        if (_timerView) _timerView->SetProgress(progress);
    }
    void SetTimeLeft(float seconds) override {
        if (_timerView) _timerView->SetTimeLeft(seconds);
    }

private:
    Ref<ICustomTimerView> _timerView;
};

class ITimerViewProxyProvider {
public:
    virtual ~ITimerViewProxyProvider() = default;
    virtual ITimerViewProxy& GetProxy(TimerKind kind) = 0;
    virtual void SetView(ICustomTimerView& view, TimerKind kind) = 0;
};

class TimerViewProxyProvider final : public ITimerViewProxyProvider {
public:
    ITimerViewProxy& GetProxy(TimerKind kind) override { return _proxies[kind]; }
    void SetView(ICustomTimerView& view, TimerKind kind) override {
        GetProxy(kind).InitView(view);
        view.SetProgress(0);
    }

private:
    std::map<TimerKind, TimerViewProxy> _proxies;
};
