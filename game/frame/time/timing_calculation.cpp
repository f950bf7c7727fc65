/*
 * Works out a timer's position by asking the links of a chain in turn. A link first fills its
 * members with the run-out state, then DoCalculation may overwrite them and claim the answer. If
 * it declines, the next link is asked with the same arguments; the last one returns its run-out
 * state.
 */
#include "game/frame/time/timing_calculation.h"

#include <algorithm>
#include <cmath>

namespace {
float SecondsSince(const DateTime& start) { return static_cast<float>((DeviceClock::UtcNow() - start).TotalSeconds()); }
} // namespace

TimingModel ChangeDurationTimingCalculation::ChangeDuration(const ITimerProgress& current, float newDuration) {
    // A negative duration counts as 0 here, while DoCalculation and the next link still get the
    // value as it came.
    SetValues(std::max(newDuration, 0.0f));
    if (DoCalculation(current, newDuration) || !_changeDurationCalculation) return CalculateTimingModel();
    return _changeDurationCalculation->ChangeDuration(current, newDuration);
}

TimingModel BaseDateTimingSaveModelConverter::GetTimerConfig(const DateTimingSaveModel& saved, float duration) {
    SetValues(duration);
    if (DoCalculation(saved) || !_nextConverter) return CalculateTimingModel();
    return _nextConverter->GetTimerConfig(saved, duration);
}

bool TimerIsNotReadyConverter::DoCalculation(const DateTimingSaveModel& saved) {
    float passed = SecondsSince(saved.StartTime);
    // With a duration of 60 and 15 seconds passed, progress is 0.25. The duration may differ from
    // the saved one, so both it and EndTime are checked.
    if (DeviceClock::UtcNow() > saved.EndTime || NewDuration <= passed) return false;
    SetValues(NewDuration, 0, passed / NewDuration);
    return true;
}

bool TimerReadyConverter::DoCalculation(const DateTimingSaveModel& saved) {
    if (DeviceClock::UtcNow() < saved.EndTime) return false;
    float periods = std::floor(SecondsSince(saved.StartTime) / NewDuration);
    if (periods >= 1 && !_isLoop) {
        SetValues(NewDuration, 1, 1);
        return true;
    }
    // A looping timer of 60 seconds, started 150 seconds ago, has 2 periods behind it: 120 seconds
    // are taken off, and the remaining 30 give progress 0.5.
    TimeSpan counted = TimeSpan::FromSeconds(static_cast<double>(periods) * static_cast<double>(NewDuration));
    float rest = SecondsSince(saved.StartTime + counted);
    // The count is capped before the cast, because a float beyond the range of int can't be
    // converted.
    SetValues(NewDuration, static_cast<int>(std::min(periods, 1e9f)), rest < 0 ? 1 : rest / NewDuration);
    return true;
}

TimingModel TimingTimerCalculatorFacade::ConvertSaveDateTimeModel(const DateTimingSaveModel& saved,
                                                                  float durationInSeconds) {
    // The links divide by the duration, so zero must not reach them.
    if (durationInSeconds <= 0) return {0, 0, 1};
    return _saveDateToDateTimingSaveTimerModelConvert->GetTimerConfig(saved, durationInSeconds);
}
