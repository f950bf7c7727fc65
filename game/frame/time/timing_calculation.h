// Works out where a permanent timer stands: after its duration has changed, and when the game starts again and only the
// saved dates are known.
//
// Each kind of answer is a link of a chain: it handles the question or passes it on. Whoever builds a timer puts its
// chains together. What no link handles reads as a timer that has run out, with nothing counted.
#pragma once
#include "engine/base/dates.h"
#include "game/frame/time/time_counter.h"

#include <memory>

/// The dates of one run, in UTC.
struct DateTimingSaveModel {
    DateTime StartTime, EndTime;
    bool operator==(const DateTimingSaveModel&) const = default;
};

class TimerConfigBuilder {
public:
    static DateTimingSaveModel Create(float duration, const DateTime& start) {
        return {start, start + TimeSpan::FromSeconds(duration)};
    }
};

class ITimingTimerModelFactory {
public:
    virtual ~ITimingTimerModelFactory() = default;
    virtual TimingModel Create(float duration, int elapsed, float progress) = 0;
    /// Nothing runs.
    virtual TimingModel Create() = 0;
};

class TimingTimerModelFactory final : public ITimingTimerModelFactory {
public:
    TimingModel Create(float duration, int elapsed, float progress) override { return {duration, elapsed, progress}; }
    TimingModel Create() override { return {0, 0, 1}; }
};

class ITimerCounterFactory {
public:
    virtual ~ITimerCounterFactory() = default;
    virtual std::unique_ptr<ITimeCounter> Create() = 0;
};

class TimerCounterFactory final : public ITimerCounterFactory {
public:
    std::unique_ptr<ITimeCounter> Create() override { return std::make_unique<TimeCounter>(); }
};

// ---- The links

class BaseTimingTimerCalculation {
public:
    explicit BaseTimingTimerCalculation(ITimingTimerModelFactory& factory) : _factory(factory) {}
    virtual ~BaseTimingTimerCalculation() = default;

protected:
    /// A timer of this duration that has run out, with nothing counted.
    void SetValues(float newDuration, int elapsedCount = 0, float progress = 1) {
        NewDuration = newDuration;
        ElapsedCount = elapsedCount;
        Progress = progress;
    }
    TimingModel CalculateTimingModel() const { return _factory.Create(NewDuration, ElapsedCount, Progress); }

    float NewDuration = 0;
    int ElapsedCount = 0;
    float Progress = 1;

private:
    ITimingTimerModelFactory& _factory;
};

class IChangeDurationCalculation {
public:
    virtual ~IChangeDurationCalculation() = default;
    virtual TimingModel ChangeDuration(const ITimerProgress& current, float newDuration) = 0;
};

class ChangeDurationTimingCalculation : public BaseTimingTimerCalculation, public IChangeDurationCalculation {
public:
    ChangeDurationTimingCalculation(ITimingTimerModelFactory& factory, std::unique_ptr<IChangeDurationCalculation> next)
        : BaseTimingTimerCalculation(factory), _changeDurationCalculation(std::move(next)) {}
    TimingModel ChangeDuration(const ITimerProgress& current, float newDuration) override;

protected:
    /// Whether this link has the answer; it stands in the members above.
    virtual bool DoCalculation(const ITimerProgress& current, float newDuration) = 0;

private:
    std::unique_ptr<IChangeDurationCalculation> _changeDurationCalculation;
};

class IDateTimingSaveModelConverter {
public:
    virtual ~IDateTimingSaveModelConverter() = default;
    virtual TimingModel GetTimerConfig(const DateTimingSaveModel& saved, float duration) = 0;
};

class BaseDateTimingSaveModelConverter : public BaseTimingTimerCalculation, public IDateTimingSaveModelConverter {
public:
    BaseDateTimingSaveModelConverter(ITimingTimerModelFactory& factory,
                                     std::unique_ptr<IDateTimingSaveModelConverter> next)
        : BaseTimingTimerCalculation(factory), _nextConverter(std::move(next)) {}
    TimingModel GetTimerConfig(const DateTimingSaveModel& saved, float duration) override;

protected:
    virtual bool DoCalculation(const DateTimingSaveModel& saved) = 0;

private:
    std::unique_ptr<IDateTimingSaveModelConverter> _nextConverter;
};

/// The first period still runs.
class TimerIsNotReadyConverter final : public BaseDateTimingSaveModelConverter {
public:
    using BaseDateTimingSaveModelConverter::BaseDateTimingSaveModelConverter;

protected:
    bool DoCalculation(const DateTimingSaveModel& saved) override;
};

/// Periods have ended. A timer that loops is in the middle of a further one.
class TimerReadyConverter final : public BaseDateTimingSaveModelConverter {
public:
    TimerReadyConverter(ITimingTimerModelFactory& factory, std::unique_ptr<IDateTimingSaveModelConverter> next,
                        bool isLoop)
        : BaseDateTimingSaveModelConverter(factory, std::move(next)), _isLoop(isLoop) {}

protected:
    bool DoCalculation(const DateTimingSaveModel& saved) override;

private:
    bool _isLoop;
};

// ---- Both chains of a timer

class ITimingTimerCalculator {
public:
    virtual ~ITimingTimerCalculator() = default;
    virtual TimingModel ChangeDuration(const ITimerProgress& current, float newDuration) = 0;
    virtual TimingModel ConvertSaveDateTimeModel(const DateTimingSaveModel& saved, float durationInSeconds) = 0;
};

class TimingTimerCalculatorFacade : public ITimingTimerCalculator {
public:
    TimingTimerCalculatorFacade(std::unique_ptr<IChangeDurationCalculation> changeDuration,
                                std::unique_ptr<IDateTimingSaveModelConverter> convertSaved)
        : _changeDuration(std::move(changeDuration)),
          _saveDateToDateTimingSaveTimerModelConvert(std::move(convertSaved)) {}
    TimingModel ChangeDuration(const ITimerProgress& current, float newDuration) override {
        return _changeDuration->ChangeDuration(current, newDuration);
    }
    TimingModel ConvertSaveDateTimeModel(const DateTimingSaveModel& saved, float durationInSeconds) override;

private:
    std::unique_ptr<IChangeDurationCalculation> _changeDuration;
    std::unique_ptr<IDateTimingSaveModelConverter> _saveDateToDateTimingSaveTimerModelConvert;
};
