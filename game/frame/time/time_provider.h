// The date by which the game goes: events, tournaments, gifts. Developers can shift it; lives and whatever else must
// not follow that asks the device's clock itself.
//
//     if (TimeProvider::Now() >= end) Finish();
#pragma once
#include "engine/base/dates.h"
#include "engine/scene/component.h"

class ITimeProvider {
public:
    virtual ~ITimeProvider() = default;
    virtual DateTime Now() const = 0;
    virtual DateTime UtcNow() const = 0;
};

class TimeProvider {
public:
    /// Local time.
    static DateTime Now();
    static DateTime UtcNow();
    /// From now on the date is this one's, for as long as it lives. It derives from Living; null is an error.
    static void SetTimeProvider(ITimeProvider* provider);
    static void SetDefaultTimeProvider();
};

/// The device's clock.
class DefaultTimeProvider final : public ITimeProvider {
public:
    DateTime Now() const override { return DeviceClock::Now(); }
    DateTime UtcNow() const override { return DeviceClock::UtcNow(); }
};

class ICheatTimeProvider : public virtual ITimeProvider {
public:
    /// Seconds.
    virtual float TimeShift() const = 0;
    virtual void SetTimeShift(float seconds) = 0;
};

/// The device's clock, put forward or back.
class CheatTimeProvider final : public Component, public ICheatTimeProvider {
public:
    DateTime Now() const override { return DeviceClock::Now() + TimeSpan::FromSeconds(_timeShift); }
    DateTime UtcNow() const override { return DeviceClock::UtcNow() + TimeSpan::FromSeconds(_timeShift); }
    float TimeShift() const override { return _timeShift; }
    void SetTimeShift(float seconds) override { _timeShift = seconds; }
    void Describe(auto&) {}

private:
    float _timeShift = 0;
};
