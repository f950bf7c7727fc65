// Timers that run until a date: an event ends, a race closes, a booster runs out. Whatever time the game was away, or
// however its date is shifted, they are right again with the next tick.
#pragma once
#include "game/frame/time/keyed_timer_views.h"
#include "game/frame/time/tickable.h"
#include "game/frame/time/time_provider.h"
#include "game/frame/time/update_manager.h"

#include <algorithm>
#include <functional>
#include <limits>
#include <memory>

class IDateBasedTimer : public virtual ICustomTickableObject {
public:
    /// Below zero once the date has passed.
    virtual TimeSpan TimeSpanToEnd() const = 0;
    virtual DateTime FinishDate() const = 0;
    /// Calls back in the first tick at or after the date.
    virtual void Run(const DateTime& finishDate, std::function<void()> onComplete) = 0;
    /// For so many seconds, and never longer, also when the device's date is set back meanwhile.
    virtual void RunFor(double seconds, std::function<void()> onComplete) = 0;
    virtual void Stop() = 0;
    virtual bool IsComplete() const = 0;
};

class DateBasedTimer : public CustomTickableObject, public virtual IDateBasedTimer {
public:
    TimeSpan TimeSpanToEnd() const override {
        return std::min(_finishDate - TimeProvider::Now(), TimeSpan::FromSeconds(_latestEnd - DeviceClock::Seconds()));
    }
    DateTime FinishDate() const override { return _finishDate; }
    void Run(const DateTime& finishDate, std::function<void()> onComplete) override;
    void RunFor(double seconds, std::function<void()> onComplete) override;
    void Stop() override { _isRunning = false; }
    bool IsComplete() const override { return !_isRunning; }
    void Tick(float deltaTime) override;
    void Release() override;

protected:
    virtual void UpdateProgress();
    virtual void Complete();

private:
    DateTime _finishDate;
    double _latestEnd = std::numeric_limits<double>::infinity(); // in real seconds
    std::function<void()> _onComplete;
    bool _isRunning = false;
};

class DateBasedTimerWithView final : public DateBasedTimer {
public:
    explicit DateBasedTimerWithView(ICustomTimerView* customTimerView) : _customTimerView(customTimerView) {}

protected:
    void UpdateProgress() override;
    void Complete() override;

private:
    Ref<ICustomTimerView> _customTimerView;
};

template <class T>
class IDateBaseTimerBuilder {
public:
    virtual ~IDateBaseTimerBuilder() = default;
    /// Shown wherever the time of this key is shown.
    virtual std::shared_ptr<IDateBasedTimer> CreateTimer(T key) = 0;
    virtual std::shared_ptr<IDateBasedTimer> CreateTimer() = 0;
};

template <class T>
class DateBasedTimerBuilder : public virtual IDateBaseTimerBuilder<T> {
public:
    DateBasedTimerBuilder(IUpdateManager& updateManager, ProxyTimerViewStorage<T>& timerViews)
        : _updateManager(updateManager), _timerViews(timerViews) {}
    std::shared_ptr<IDateBasedTimer> CreateTimer(T key) override {
        return Ticked(std::make_shared<DateBasedTimerWithView>(&_timerViews.GetView(key)));
    }
    std::shared_ptr<IDateBasedTimer> CreateTimer() override { return Ticked(std::make_shared<DateBasedTimer>()); }

private:
    std::shared_ptr<IDateBasedTimer> Ticked(std::shared_ptr<DateBasedTimer> timer) {
        _updateManager.AddTickableClient(timer.get());
        return timer;
    }

    IUpdateManager& _updateManager;
    ProxyTimerViewStorage<T>& _timerViews;
};
