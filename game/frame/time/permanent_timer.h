// A timer that goes on while the game is in the background, or closed: a life comes back every few minutes, bought
// lives last an hour. It follows the device's UTC clock, never the date that developers shift.
//
// It saves nothing itself. Its owner keeps StartTimeUtc and the full duration, and hands them back with LoadTimer when
// the game starts; periods that ended meanwhile are told to the handler at once.
#pragma once
#include "game/frame/time/application_pause.h"
#include "game/frame/time/tickable.h"
#include "game/frame/time/timing_calculation.h"

/// Does what is due when periods have ended.
class ITimerHandler {
public:
    virtual ~ITimerHandler() = default;
    virtual void DoTimerAction(int count) = 0;
};

/// Whether there is anything to count right now.
class INeedTickChecker {
public:
    virtual ~INeedTickChecker() = default;
    virtual bool CheckCanTickTimer() = 0;
};

class ITimingModelProvider {
public:
    virtual ~ITimingModelProvider() = default;
    virtual TimingModel GetDefaultTimingModel() = 0;
    /// The running period becomes longer by so many seconds.
    virtual TimingModel RecalculateTimerModel(const ITimerProgress& progress, float seconds) = 0;
    virtual TimingModel LoadTimingModel(const DateTimingSaveModel& saved, float duration) = 0;
};

/// What a timer is made of.
struct PermanentTimerInfrastructure {
    std::unique_ptr<ITimerHandler> Handler;
    std::unique_ptr<INeedTickChecker> TickChecker;
    std::unique_ptr<ITimingModelProvider> TimingModelProvider;
    std::unique_ptr<ITimeCounter> TimeCounter;
};

class IBasePermanentTimer {
public:
    virtual ~IBasePermanentTimer() = default;
    virtual DateTime StartTimeUtc() const = 0;
    virtual const ITimerProgress& Progress() const = 0;
    virtual void AddToCurrentFullDuration(float deltaCounterSeconds) = 0;
    virtual void LoadTimer(const DateTime& startTime, float duration) = 0;
    virtual void Stop() = 0;
    virtual void Restart() = 0;
};

class BasePermanentTimer : public virtual IBasePermanentTimer,
                           public virtual ICustomTickableObject,
                           public IAppPauseListener,
                           public Living {
public:
    explicit BasePermanentTimer(PermanentTimerInfrastructure infrastructure) : _parts(std::move(infrastructure)) {}

    DateTime StartTimeUtc() const override;
    DateTime EndTimeUtc() const;
    const ITimerProgress& Progress() const override { return *_parts.TimeCounter; }
    void AddToCurrentFullDuration(float deltaCounterSeconds) override;
    void LoadTimer(const DateTime& startTime, float duration) override;
    void Stop() override { _parts.TimeCounter->Stop(); }
    void Restart() override;
    std::string ToString() const;

    Event<ICustomTickableObject&>& OnRelease() override { return _onRelease; }
    void Tick(float deltaTime) override;
    void Release() override;
    void OnApplicationPause(bool isPaused, float pauseDuration) override;

private:
    void StartTimer(const TimingModel& model);

    PermanentTimerInfrastructure _parts;
    Event<ICustomTickableObject&> _onRelease;
};
