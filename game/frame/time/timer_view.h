// What shows a timer: a clock, a bar, a ring. Timers run on while windows come and go, so they are shown through
// proxies (timer_view_proxies.h, keyed_timer_views.h). Views derive from Living.
#pragma once

class ICustomTimerView {
public:
    virtual ~ICustomTimerView() = default;
    /// For bars and rings.
    virtual void SetProgress(float /*progress*/) {}
    virtual void SetTimeLeft(float seconds) = 0;
};

/// A view of one certain timer out of many, such as that of an event or a booster.
template <class T>
class IKeyedTimerView : public virtual ICustomTimerView {
public:
    virtual T Key() const = 0;
};
