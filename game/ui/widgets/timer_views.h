// Texts that tell how much time is left.
//
//     _formattedTimeProvider.GetTimeString(3909, TimeFormat::Long)      // "1h 05m"
#pragma once
#include "engine/base/life.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "game/frame/time/timer_view.h"

#include <limits>
#include <string>

class ILocalizationProvider;

/// The short one is that of a clock: 03:07.
ENUM(TimeFormat, Short = 0, Long = 1)

class IFormattedTimeProvider {
public:
    virtual ~IFormattedTimeProvider() = default;
    /// The two largest units: minutes and seconds, hours and minutes, days and hours.
    virtual std::string GetTimeString(float seconds, TimeFormat format) = 0;
};

class FormattedTimeProvider final : public IFormattedTimeProvider, public Living {
public:
    explicit FormattedTimeProvider(ILocalizationProvider& localizationProvider);
    std::string GetTimeString(float seconds, TimeFormat format) override;

private:
    void ReadUnits();

    ILocalizationProvider& _localizationProvider;
    std::string _days, _hours, _minutes, _seconds;
};

class AutoFormatTimerView final : public Component, public ICustomTimerView {
public:
    /// Before the first value.
    void SetFormatProvider(IFormattedTimeProvider& provider) { _formatProvider = &provider; }
    void SetSecondsLeft(float seconds);
    void SetTimeLeft(float seconds) override { SetSecondsLeft(seconds); }

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Label", _timerText);
        field("Format", _timeFormat);
    }

private:
    Ref<Label> _timerText; // on its own object or below, unless another one is named
    TimeFormat _timeFormat = TimeFormat::Long;
    IFormattedTimeProvider* _formatProvider = nullptr;
};

/// Minutes and seconds, however many. Writes its text once a second.
class TimerView : public Component, public ICustomTimerView {
public:
    /// Reads the units. They are seen with the next second.
    virtual void RefreshFormat(ILocalizationProvider& localization);
    void SetTimeLeft(float seconds) override;

    void OnFieldsRead() override;
    void Describe(auto& field) { field("Label", _timeText); }

protected:
    void ReadUnits(ILocalizationProvider& localization, const char* large, const char* small);
    /// False when the second is still the same.
    bool IsNewSecond(float seconds);
    int WholeSeconds() const { return _prevTime; }
    void Show(int large, int small);

private:
    Ref<Label> _timeText; // on its own object or below, unless another one is named
    std::string _largeUnit, _smallUnit;
    int _prevTime = std::numeric_limits<int>::min();
};

/// Hours and minutes.
class HourTimerView final : public TimerView {
public:
    void RefreshFormat(ILocalizationProvider& localization) override;
    void SetTimeLeft(float seconds) override;
    void Describe(auto& field) { TimerView::Describe(field); }
};

/// Lets a view show the time of one certain event or booster.
template <class T>
class CustomTimerViewDecorator final : public IKeyedTimerView<T>, public Living {
public:
    CustomTimerViewDecorator(AutoFormatTimerView& timerView, T key) : _timerView(&timerView), _key(key) {}
    T Key() const override { return _key; }
    void SetTimeLeft(float seconds) override {
        if (_timerView) _timerView->SetSecondsLeft(seconds);
    }
    void SetFormatProvider(IFormattedTimeProvider& provider) { _timerView->SetFormatProvider(provider); }

private:
    Ref<AutoFormatTimerView> _timerView;
    T _key;
};
