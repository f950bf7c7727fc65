// The timers of the lives: one brings the next life, again and again; the other one ends the endless ones.
#pragma once
#include "game/frame/time/timing_calculation.h"

class BasePermanentTimer;
class IApplicationFocusHandler;
class IBaseUserHealth;
class IProjectAlwaysTickManager;

/// Nobody can have started a timer before the first release, or in the future: somebody has changed the clock. Such a
/// timer has run out.
class WrongSaveFormatConverter final : public BaseDateTimingSaveModelConverter {
public:
    using BaseDateTimingSaveModelConverter::BaseDateTimingSaveModelConverter;

protected:
    bool DoCalculation(const DateTimingSaveModel& saved) override;
};

class HealthTimerBuilder {
public:
    HealthTimerBuilder(ITimingTimerModelFactory& models, ITimerCounterFactory& counters,
                       IProjectAlwaysTickManager& updateManager, IApplicationFocusHandler& focusHandler)
        : _models(models), _counters(counters), _updateManager(updateManager), _focusHandler(focusHandler) {}
    /// Idle until it is loaded. Each period, in seconds, gives a life.
    std::unique_ptr<BasePermanentTimer> CreateRestoreTimer(IBaseUserHealth& health, float period);
    std::unique_ptr<BasePermanentTimer> CreateEndlessTimer(IBaseUserHealth& health);

private:
    std::unique_ptr<ITimingTimerCalculator> MakeCalculator(bool isLoop) const;
    std::unique_ptr<BasePermanentTimer> Run(std::unique_ptr<BasePermanentTimer> timer) const;

    ITimingTimerModelFactory& _models;
    ITimerCounterFactory& _counters;
    IProjectAlwaysTickManager& _updateManager;
    IApplicationFocusHandler& _focusHandler;
};
