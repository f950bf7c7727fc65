#include "game/level/lives/health_timers.h"

#include "game/frame/time/permanent_timer.h"
#include "game/frame/time/update_manager.h"
#include "game/level/lives/user_health.h"

#include <cmath>

bool WrongSaveFormatConverter::DoCalculation(const DateTimingSaveModel& saved) {
    static const DateTime FirstRelease(2019, 5, 15);
    return saved.StartTime <= FirstRelease || saved.EndTime <= FirstRelease ||
           saved.StartTime > DeviceClock::UtcNow() || saved.StartTime > saved.EndTime;
}

namespace {

// ---- What becomes of a timer whose period gets another length

/// Nothing runs: a new period.
class ReadyCurrentTimerCalculation final : public ChangeDurationTimingCalculation {
public:
    using ChangeDurationTimingCalculation::ChangeDurationTimingCalculation;

protected:
    bool DoCalculation(const ITimerProgress& current, float) override {
        if (!current.IsElapsed()) return false;
        SetValues(NewDuration, 0, NewDuration > 0 ? 0.0f : 1.0f);
        return true;
    }
};

class ZeroDurationCalculation final : public ChangeDurationTimingCalculation {
public:
    using ChangeDurationTimingCalculation::ChangeDurationTimingCalculation;

protected:
    bool DoCalculation(const ITimerProgress&, float) override {
        if (NewDuration > 0) return false;
        SetValues(0, 1, 1);
        return true;
    }
};

/// What has passed already counts.
class PositiveDurationCalculation final : public ChangeDurationTimingCalculation {
public:
    PositiveDurationCalculation(ITimingTimerModelFactory& factory, bool isLoop)
        : ChangeDurationTimingCalculation(factory, nullptr), _isLoop(isLoop) {}

protected:
    bool DoCalculation(const ITimerProgress& current, float) override {
        float passed = current.CurrentTime() / NewDuration;
        float periods = std::floor(passed);
        if (periods < 1 || _isLoop)
            SetValues(NewDuration, static_cast<int>(periods), passed - periods);
        else
            SetValues(NewDuration, 1, 1);
        return true;
    }

private:
    bool _isLoop;
};

// ---- The parts of the timers

class HealthTimingProvider final : public ITimingModelProvider {
public:
    HealthTimingProvider(std::unique_ptr<ITimingTimerCalculator> calculator, TimingModel usual)
        : _calculator(std::move(calculator)), _usual(usual) {}
    TimingModel GetDefaultTimingModel() override { return _usual; }
    TimingModel RecalculateTimerModel(const ITimerProgress& progress, float seconds) override {
        return _calculator->ChangeDuration(progress, progress.FullDuration() + seconds);
    }
    TimingModel LoadTimingModel(const DateTimingSaveModel& saved, float duration) override {
        TimingModel model = _calculator->ConvertSaveDateTimeModel(saved, duration);
        model.Duration = duration;
        return model;
    }

private:
    std::unique_ptr<ITimingTimerCalculator> _calculator;
    TimingModel _usual;
};

class AddHealthTimerHandler final : public ITimerHandler, public INeedTickChecker {
public:
    explicit AddHealthTimerHandler(IBaseUserHealth& health) : _health(health) {}
    void DoTimerAction(int count) override { _health.ChangeHealth(count, ChangeHeathReason::Timer); }
    bool CheckCanTickTimer() override { return _health.CurrentHealth() < _health.MaxHealth(); }

private:
    IBaseUserHealth& _health;
};

class EndlessTimerHandler final : public ITimerHandler, public INeedTickChecker {
public:
    explicit EndlessTimerHandler(IBaseUserHealth& health) : _health(health) {}
    void DoTimerAction(int) override { _health.SetEndlessHealth(false); }
    bool CheckCanTickTimer() override { return _health.HealthIsEndless(); }

private:
    IBaseUserHealth& _health;
};

template <class Handler>
std::unique_ptr<BasePermanentTimer> MakeTimer(IBaseUserHealth& health, std::unique_ptr<ITimeCounter> counter,
                                              std::unique_ptr<ITimingTimerCalculator> calculator, TimingModel usual) {
    return std::make_unique<BasePermanentTimer>(PermanentTimerInfrastructure{
        std::make_unique<Handler>(health), std::make_unique<Handler>(health),
        std::make_unique<HealthTimingProvider>(std::move(calculator), usual), std::move(counter)});
}

} // namespace

std::unique_ptr<ITimingTimerCalculator> HealthTimerBuilder::MakeCalculator(bool isLoop) const {
    auto ready = std::make_unique<TimerReadyConverter>(_models, nullptr, isLoop);
    auto notReady = std::make_unique<TimerIsNotReadyConverter>(_models, std::move(ready));
    auto positive = std::make_unique<PositiveDurationCalculation>(_models, isLoop);
    auto zero = std::make_unique<ZeroDurationCalculation>(_models, std::move(positive));
    return std::make_unique<TimingTimerCalculatorFacade>(
        std::make_unique<ReadyCurrentTimerCalculation>(_models, std::move(zero)),
        std::make_unique<WrongSaveFormatConverter>(_models, std::move(notReady)));
}

std::unique_ptr<BasePermanentTimer> HealthTimerBuilder::Run(std::unique_ptr<BasePermanentTimer> timer) const {
    _updateManager.AddTickableClient(timer.get());
    _focusHandler.AddListener(*timer);
    return timer;
}

std::unique_ptr<BasePermanentTimer> HealthTimerBuilder::CreateRestoreTimer(IBaseUserHealth& health, float period) {
    return Run(MakeTimer<AddHealthTimerHandler>(health, _counters.Create(), MakeCalculator(true), {period, 0, 0}));
}

std::unique_ptr<BasePermanentTimer> HealthTimerBuilder::CreateEndlessTimer(IBaseUserHealth& health) {
    return Run(MakeTimer<EndlessTimerHandler>(health, _counters.Create(), MakeCalculator(false), _models.Create()));
}
