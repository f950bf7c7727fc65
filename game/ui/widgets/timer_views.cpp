#include "game/ui/widgets/timer_views.h"

#include "engine/base/text.h"
#include "engine/scene/component_class.h"
#include "game/texts/localization_provider.h"

#include <algorithm>
#include <cmath>

COMPONENT(AutoFormatTimerView)
COMPONENT(TimerView)
COMPONENT(HourTimerView)

namespace {

constexpr const char* DayKey = "Common/common.dayShort";
constexpr const char* HourKey = "Common/common.hourShort";
constexpr const char* MinuteKey = "Common/common.minuteShort";
constexpr const char* SecondKey = "Common/common.secondShort";

std::string TwoDigits(int64_t number) { return PadNumber(number, 2); }

} // namespace

// ---- The texts

FormattedTimeProvider::FormattedTimeProvider(ILocalizationProvider& localizationProvider)
    : _localizationProvider(localizationProvider) {
    ReadUnits();
    localizationProvider.OnLocalizationChange().Subscribe(this, &FormattedTimeProvider::ReadUnits);
}

void FormattedTimeProvider::ReadUnits() {
    _days = _localizationProvider.GetTranslation(DayKey, true);
    _hours = _localizationProvider.GetTranslation(HourKey, true);
    _minutes = _localizationProvider.GetTranslation(MinuteKey, true);
    _seconds = _localizationProvider.GetTranslation(SecondKey, true);
}

std::string FormattedTimeProvider::GetTimeString(float seconds, TimeFormat format) {
    constexpr int64_t Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;
    auto whole = static_cast<int64_t>(std::llround(static_cast<double>(seconds) * 1000) / 1000);
    int64_t days = whole / Day, hours = whole % Day / Hour, minutes = whole % Hour / Minute;
    if (days > 0) return std::to_string(days) + _days + " " + TwoDigits(hours) + _hours;
    if (hours > 0)
        return format == TimeFormat::Short ? TwoDigits(hours) + ":" + TwoDigits(minutes)
                                           : std::to_string(hours) + _hours + " " + TwoDigits(minutes) + _minutes;
    return format == TimeFormat::Short ? TwoDigits(minutes) + ":" + TwoDigits(whole % Minute)
                                       : TwoDigits(minutes) + _minutes + " " + TwoDigits(whole % Minute) + _seconds;
}

// ---- The views

void AutoFormatTimerView::OnFieldsRead() {
    if (!_timerText) _timerText = Object().FindBelow<Label>(true);
}

void AutoFormatTimerView::SetSecondsLeft(float seconds) {
    _timerText->SetText(_formatProvider->GetTimeString(std::max(seconds, 0.0f), _timeFormat));
}

void TimerView::OnFieldsRead() {
    if (!_timeText) _timeText = Object().FindBelow<Label>(true);
}

void TimerView::ReadUnits(ILocalizationProvider& localization, const char* large, const char* small) {
    _largeUnit = localization.GetTranslation(large, true);
    _smallUnit = localization.GetTranslation(small, true);
}

bool TimerView::IsNewSecond(float seconds) {
    constexpr double Most = std::numeric_limits<int>::max();
    auto whole = static_cast<int>(std::clamp(static_cast<double>(seconds), 0.0, Most));
    return std::exchange(_prevTime, whole) != whole;
}

void TimerView::Show(int large, int small) {
    _timeText->SetText(TwoDigits(large) + _largeUnit + " " + TwoDigits(small) + _smallUnit);
}

void TimerView::RefreshFormat(ILocalizationProvider& localization) { ReadUnits(localization, MinuteKey, SecondKey); }

void TimerView::SetTimeLeft(float seconds) {
    if (IsNewSecond(seconds)) Show(WholeSeconds() / 60, WholeSeconds() % 60);
}

void HourTimerView::RefreshFormat(ILocalizationProvider& localization) { ReadUnits(localization, HourKey, MinuteKey); }

void HourTimerView::SetTimeLeft(float seconds) {
    if (IsNewSecond(seconds)) Show(WholeSeconds() / 3600, WholeSeconds() / 60 % 60);
}
