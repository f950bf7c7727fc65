#include "engine/base/dates.h"

#include <atomic>
#include <chrono>
#include <cmath>
#include <ctime>
#include <limits>
#include <stdexcept>

#include <fmt/format.h>

namespace {

constexpr int64_t StepsInSecond = TimeSpan::StepsInSecond;
constexpr int64_t StepsInDay = 86400 * StepsInSecond;
constexpr int64_t DaysTo1970 = 719'162;
constexpr int64_t DaysTo10000 = 3'652'059;
constexpr int64_t LastStep = DaysTo10000 * StepsInDay - 1;
constexpr const char* Weekdays[] = {"Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"};
constexpr const char* Months[] = {"Jan", "Feb", "Mar", "Apr", "May", "Jun", "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};

int64_t SumThatStops(int64_t a, int64_t b) {
    int64_t sum = 0;
    if (!__builtin_add_overflow(a, b, &sum)) return sum;
    return b < 0 ? std::numeric_limits<int64_t>::min() : std::numeric_limits<int64_t>::max();
}

std::chrono::sys_days DayOf(const DateTime& date) {
    return std::chrono::sys_days(std::chrono::days(date.Steps() / StepsInDay - DaysTo1970));
}
std::chrono::year_month_day CalendarDayOf(const DateTime& date) { return DayOf(date); }

struct DateParts {
    int Year = 0, Month = 0, Day = 0;
    int Hour = 0, Minute = 0, Second = 0;
    int64_t Fraction = 0; // steps
};

/// Nothing when there is no such day or time.
std::optional<int64_t> StepsOf(const DateParts& parts) {
    auto isBelow = [](int number, int limit) { return number >= 0 && number < limit; };
    if (parts.Year < 1 || parts.Year > 9999 || !isBelow(parts.Month, 13) || !isBelow(parts.Day, 32) ||
        !isBelow(parts.Hour, 24) || !isBelow(parts.Minute, 60) || !isBelow(parts.Second, 60))
        return std::nullopt;
    // Made only now: it keeps a byte of the month and of the day.
    std::chrono::year_month_day day{std::chrono::year(parts.Year),
                                    std::chrono::month(static_cast<unsigned>(parts.Month)),
                                    std::chrono::day(static_cast<unsigned>(parts.Day))};
    if (!day.ok()) return std::nullopt;
    int64_t days = std::chrono::sys_days(day).time_since_epoch().count() + DaysTo1970;
    int64_t seconds = (parts.Hour * 60 + parts.Minute) * 60 + parts.Second;
    return days * StepsInDay + seconds * StepsInSecond + parts.Fraction;
}

/// How far the device's time zone is ahead of UTC at a moment of UTC.
TimeSpan ZoneOffset(const DateTime& utc) {
    std::time_t seconds = utc.Steps() / StepsInSecond - DaysTo1970 * 86400;
    std::tm local{};
    if (!localtime_r(&seconds, &local)) return {};
    return TimeSpan(local.tm_gmtoff * StepsInSecond);
}

} // namespace

// ---- Lengths of time

std::string TimeSpan::ToString() const {
    if (_steps < 0) return "-" + (-*this).ToString();
    std::string text = fmt::format("{:02}:{:02}:{:02}", Hours(), Minutes(), Seconds());
    if (Days() > 0) text = fmt::format("{}.{}", Days(), text);
    if (int64_t part = _steps % StepsInSecond; part > 0) text += fmt::format(".{:07}", part);
    return text;
}

TimeSpan TimeSpan::FromSeconds(double seconds) {
    constexpr double TooLarge = 9223372036854775808.0;
    double steps = seconds * StepsInSecond;
    if (std::isnan(steps)) return {};
    if (steps >= TooLarge) return TimeSpan(std::numeric_limits<int64_t>::max());
    if (steps < -TooLarge) return TimeSpan(std::numeric_limits<int64_t>::min());
    return TimeSpan(std::llround(steps));
}

TimeSpan TimeSpan::operator+(TimeSpan other) const { return TimeSpan(SumThatStops(_steps, other._steps)); }
TimeSpan TimeSpan::operator-(TimeSpan other) const {
    int64_t difference = 0;
    if (!__builtin_sub_overflow(_steps, other._steps, &difference)) return TimeSpan(difference);
    return TimeSpan(other._steps > 0 ? std::numeric_limits<int64_t>::min() : std::numeric_limits<int64_t>::max());
}

// ---- Dates

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, DateKind kind) {
    auto steps = StepsOf({year, month, day, hour, minute, second});
    if (!steps)
        throw std::invalid_argument(
            fmt::format("there is no date {}-{}-{} {}:{}:{}", year, month, day, hour, minute, second));
    *this = FromSteps(*steps, kind);
}

DateTime DateTime::FromSteps(int64_t steps, DateKind kind) {
    DateTime date;
    if (steps <= 0) return date;
    date._steps = std::min(steps, LastStep);
    date._kind = kind;
    return date;
}

int DateTime::Year() const { return static_cast<int>(CalendarDayOf(*this).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarDayOf(*this).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarDayOf(*this).day())); }
TimeSpan DateTime::TimeOfDay() const { return TimeSpan(_steps % StepsInDay); }

DateTime DateTime::operator+(TimeSpan span) const { return FromSteps(SumThatStops(_steps, span.Steps()), _kind); }

DateTime DateTime::ToLocal() const {
    if (IsNone() || _kind == DateKind::Local) return *this;
    DateTime local = *this + ZoneOffset(*this);
    return FromSteps(local._steps, DateKind::Local);
}

// When clocks are set back, an hour comes twice: its second pass is meant. When they are set forward, an hour is
// missing: it is counted as if they had not been.
DateTime DateTime::ToUtc() const {
    if (IsNone() || _kind == DateKind::Utc) return *this;
    DateTime shown = FromSteps(_steps, DateKind::Utc);
    TimeSpan day(StepsInDay);
    TimeSpan before = ZoneOffset(shown - day), after = ZoneOffset(shown + day);
    DateTime utc = shown - after;
    return ZoneOffset(utc) == after ? utc : shown - before;
}

// ---- Texts

std::string GeneralDate(const DateTime& date) { return fmt::format("{}:{:02}", ShortDate(date), date.Second()); }

std::string ShortDate(const DateTime& date) {
    return fmt::format("{:02}/{:02}/{:04} {:02}:{:02}", date.Month(), date.Day(), date.Year(), date.Hour(),
                       date.Minute());
}

std::string DatabaseDate(const DateTime& date) {
    return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}", date.Year(), date.Month(), date.Day(), date.Hour(),
                       date.Minute(), date.Second());
}

std::string IsoDate(const DateTime& date) {
    std::string text = DatabaseDate(date);
    text[text.find(' ')] = 'T';
    if (int64_t fraction = date.Steps() % StepsInSecond) {
        text += fmt::format(".{:07}", fraction);
        text.erase(text.find_last_not_of('0') + 1);
    }
    if (date.Kind() == DateKind::Utc) text += 'Z';
    if (date.Kind() == DateKind::Local) {
        auto minutes = static_cast<int>((date - date.ToUtc()).TotalMinutes());
        text += fmt::format("{}{:02}:{:02}", minutes < 0 ? '-' : '+', std::abs(minutes) / 60, std::abs(minutes) % 60);
    }
    return text;
}

std::string HttpDate(const DateTime& date) {
    DateTime utc = date.ToUtc();
    return fmt::format("{}, {:02} {} {:04} {:02}:{:02}:{:02} GMT",
                       Weekdays[std::chrono::weekday(DayOf(utc)).c_encoding()], utc.Day(), Months[utc.Month() - 1],
                       utc.Year(), utc.Hour(), utc.Minute(), utc.Second());
}

namespace {

/// Walks a text from its beginning. Once something does not fit, all numbers are wrong.
class DateReader {
public:
    explicit DateReader(std::string_view text) : _rest(text) {}

    bool IsAtEnd() const { return _rest.empty(); }
    bool Take(std::string_view expected) {
        if (!_rest.starts_with(expected)) return false;
        _rest.remove_prefix(expected.size());
        return true;
    }
    void Expect(std::string_view expected) { _fits = Take(expected) && _fits; }
    /// -1 when there is none.
    int Number(size_t mostDigits) {
        int number = 0;
        size_t digits = 0;
        for (; digits < mostDigits && digits < _rest.size() && IsDigit(_rest[digits]); digits++)
            number = number * 10 + (_rest[digits] - '0');
        _rest.remove_prefix(digits);
        return digits && _fits ? number : -1;
    }
    int MonthName() {
        for (int month = 1; month <= 12; month++)
            if (Take(Months[month - 1])) return month;
        return -1;
    }
    bool HasYearFirst() const { return _rest.size() > 4 && _rest[4] == '-'; }
    bool HasWeekday() const { return _rest.size() > 5 && _rest.substr(3, 2) == ", "; }
    void SkipWeekday() { _rest.remove_prefix(5); }

private:
    static bool IsDigit(char c) { return c >= '0' && c <= '9'; }
    std::string_view _rest;
    bool _fits = true;
};

void ReadDay(DateReader& text, DateParts& parts) {
    if (text.HasWeekday()) {
        text.SkipWeekday();
        parts.Day = text.Number(2);
        text.Expect(" ");
        parts.Month = text.MonthName();
        text.Expect(" ");
        parts.Year = text.Number(4);
    } else if (text.HasYearFirst()) {
        parts.Year = text.Number(4);
        text.Expect("-");
        parts.Month = text.Number(2);
        text.Expect("-");
        parts.Day = text.Number(2);
    } else {
        parts.Month = text.Number(2);
        text.Expect("/");
        parts.Day = text.Number(2);
        text.Expect("/");
        parts.Year = text.Number(4);
    }
}

void ReadTime(DateReader& text, DateParts& parts) {
    parts.Hour = text.Number(2);
    parts.Minute = text.Take(":") ? text.Number(2) : -1;
    if (text.Take(":")) parts.Second = text.Number(2);
    if (!text.Take(".")) return;
    int64_t step = StepsInSecond / 10; // becomes 0 where the digits are finer than a step
    for (int digit = text.Number(1); digit >= 0; digit = text.Number(1)) {
        parts.Fraction += digit * step;
        step /= 10;
    }
}

} // namespace

std::optional<DateTime> ParseDate(std::string_view written) {
    DateReader text(written);
    DateParts parts;
    ReadDay(text, parts);
    if (text.Take("T") || text.Take(" ")) ReadTime(text, parts);
    auto steps = StepsOf(parts);
    if (!steps) return std::nullopt;
    if (text.IsAtEnd()) return DateTime::FromSteps(*steps);

    if (text.Take("Z") || text.Take(" GMT"))
        return text.IsAtEnd() ? std::optional(DateTime::FromSteps(*steps, DateKind::Utc)) : std::nullopt;

    bool isBehind = text.Take("-");
    if (!isBehind && !text.Take("+")) return std::nullopt;
    int hours = text.Number(2);
    int minutes = text.Take(":") ? text.Number(2) : -1;
    if (hours < 0 || hours > 23 || minutes < 0 || minutes > 59 || !text.IsAtEnd()) return std::nullopt;
    if (*steps == 0) return DateTime(); // "none" has no time zone
    TimeSpan offset(int64_t(hours * 60 + minutes) * 60 * StepsInSecond);
    DateTime shown = DateTime::FromSteps(*steps, DateKind::Utc);
    return (isBehind ? shown + offset : shown - offset).ToLocal();
}

// ---- The clock of the device

namespace {

/// Unlike other clocks that never go back, this one also counts while the device sleeps.
int64_t StepsSinceBoot() {
#ifdef CLOCK_BOOTTIME
    constexpr clockid_t Clock = CLOCK_BOOTTIME;
#else
    constexpr clockid_t Clock = CLOCK_MONOTONIC;
#endif
    std::timespec now{};
    clock_gettime(Clock, &now);
    return now.tv_sec * StepsInSecond + now.tv_nsec / 100;
}

// Log lines from other threads carry a date too, hence the atomic numbers.
std::atomic<int64_t> startedAt = StepsSinceBoot();
std::atomic<bool> isByHand = false;
std::atomic<int64_t> utcByHand = 0;
std::atomic<int64_t> stepsByHand = 0;

int64_t StepsSinceStart() { return isByHand ? stepsByHand.load() : StepsSinceBoot() - startedAt; }

} // namespace

DateTime DeviceClock::Now() { return UtcNow().ToLocal(); }

DateTime DeviceClock::UtcNow() {
    using Steps = std::chrono::duration<int64_t, std::ratio<1, StepsInSecond>>;
    if (isByHand) return DateTime::FromSteps(utcByHand, DateKind::Utc);
    auto since1970 = std::chrono::duration_cast<Steps>(std::chrono::system_clock::now().time_since_epoch());
    return DateTime::FromSteps(DaysTo1970 * StepsInDay + since1970.count(), DateKind::Utc);
}

double DeviceClock::Seconds() { return static_cast<double>(StepsSinceStart()) / StepsInSecond; }

ClockByHand::ClockByHand(const DateTime& date) {
    stepsByHand = StepsSinceStart();
    SetDate(date);
    isByHand = true;
}

ClockByHand::~ClockByHand() {
    startedAt = StepsSinceBoot() - stepsByHand; // the real clock goes on from here
    isByHand = false;
}

void ClockByHand::Advance(double seconds) {
    int64_t steps = TimeSpan::FromSeconds(std::max(seconds, 0.0)).Steps();
    stepsByHand += steps;
    utcByHand += steps;
}

void ClockByHand::SetDate(const DateTime& date) { utcByHand = date.ToUtc().Steps(); }
