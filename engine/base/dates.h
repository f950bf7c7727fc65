// Dates, lengths of time, and the clock of the device.
//
//     DateTime end = DeviceClock::Now() + TimeSpan::FromHours(3);
//     double left = (end - DeviceClock::Now()).TotalSeconds();
//
// A date counts steps of 100 nanoseconds since the beginning of year 1 and knows whether it is local or UTC. The very
// first moment of year 1 means "none". Sums that would leave the years 1 to 9999 stop at the end.
#pragma once
#include "engine/base/enumerations.h"

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// A length of time; negative when it leads back.
class TimeSpan {
public:
    static constexpr int64_t StepsInSecond = 10'000'000;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(int64_t steps) : _steps(steps) {}
    static TimeSpan FromSeconds(double seconds);
    static TimeSpan FromMinutes(double minutes) { return FromSeconds(minutes * 60); }
    static TimeSpan FromHours(double hours) { return FromSeconds(hours * 3600); }
    static TimeSpan FromDays(double days) { return FromSeconds(days * 86400); }

    constexpr int64_t Steps() const { return _steps; }
    double TotalSeconds() const { return static_cast<double>(_steps) / StepsInSecond; }
    double TotalMinutes() const { return TotalSeconds() / 60; }
    double TotalHours() const { return TotalSeconds() / 3600; }
    double TotalDays() const { return TotalSeconds() / 86400; }

    // The parts that a countdown shows, as in "2 days 05:07:09": whole days, then at most 23, 59 and 59.
    int Days() const { return static_cast<int>(_steps / StepsInSecond / 86400); }
    int Hours() const { return static_cast<int>(_steps / StepsInSecond / 3600 % 24); }
    int Minutes() const { return static_cast<int>(_steps / StepsInSecond / 60 % 60); }
    int Seconds() const { return static_cast<int>(_steps / StepsInSecond % 60); }

    /// "02:05:07", "3.02:05:07" with days, and "00:00:02.5000000" with a part of a second.
    std::string ToString() const;

    TimeSpan operator+(TimeSpan other) const;
    TimeSpan operator-(TimeSpan other) const;
    TimeSpan operator-() const { return TimeSpan() - *this; }
    auto operator<=>(const TimeSpan&) const = default;

private:
    int64_t _steps = 0;
};

/// Which clock a date was read from. None is usual for dates out of files and databases.
ENUM_OF(DateKind, uint8_t, None = 0, Utc = 1, Local = 2)

class DateTime {
public:
    /// "None".
    constexpr DateTime() = default;
    /// Throws when there is no such day or time.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
             DateKind kind = DateKind::None);
    /// Steps since the beginning of year 1; what lies outside the years 1 to 9999 becomes the nearest end.
    static DateTime FromSteps(int64_t steps, DateKind kind = DateKind::None);

    bool IsNone() const { return _steps == 0; }
    DateKind Kind() const { return _kind; }
    int64_t Steps() const { return _steps; }
    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    /// The time since midnight.
    TimeSpan TimeOfDay() const;
    /// The same day at midnight.
    DateTime Date() const { return *this - TimeOfDay(); }

    /// The same moment on the clock of the device's time zone. A date without a kind counts as UTC; "none" stays
    /// "none".
    DateTime ToLocal() const;
    /// The same moment in UTC. A date without a kind counts as local; "none" stays "none".
    DateTime ToUtc() const;

    DateTime operator+(TimeSpan span) const;
    DateTime operator-(TimeSpan span) const { return *this + -span; }
    TimeSpan operator-(const DateTime& other) const { return TimeSpan(_steps - other._steps); }
    DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
    DateTime& operator-=(TimeSpan span) { return *this = *this - span; }

    // Compared is what the clocks show: bring dates to the same kind first.
    std::strong_ordering operator<=>(const DateTime& other) const { return _steps <=> other._steps; }
    bool operator==(const DateTime& other) const { return _steps == other._steps; }

private:
    int64_t _steps = 0;
    DateKind _kind = DateKind::None;
};

// The text forms of a date. They never depend on the language of the system.

/// "03/01/2024 18:00:00", month first: in the log, in assets and on the screen.
std::string GeneralDate(const DateTime& date);
/// "03/01/2024 18:00"
std::string ShortDate(const DateTime& date);
/// "2024-03-01 18:00:00"
std::string DatabaseDate(const DateTime& date);
/// "2024-03-01T18:00:00.25+03:00"; UTC ends with "Z", and a date without a kind with its time.
std::string IsoDate(const DateTime& date);
/// "Fri, 01 Mar 2024 18:00:00 GMT"
std::string HttpDate(const DateTime& date);
/// Reads all of these forms, the time or its seconds may be missing. Nothing for any other text.
std::optional<DateTime> ParseDate(std::string_view text);

/// The clock of the device. The player can set it; what must not follow that uses Seconds.
class DeviceClock {
public:
    static DateTime Now();
    static DateTime UtcNow();
    /// Real seconds since the start of the program, for time-outs and the time spent in the background. They never go
    /// back, and they go on while the device sleeps.
    static double Seconds();
};

/// Stops the device's clock for as long as this object lives and moves it by hand: for tests, and for a robot that
/// plays faster than real time and steps the clock together with the frames.
class ClockByHand {
public:
    explicit ClockByHand(const DateTime& date);
    ~ClockByHand();
    ClockByHand(const ClockByHand&) = delete;
    ClockByHand& operator=(const ClockByHand&) = delete;

    /// Time passes: the date and the real seconds go on together.
    void Advance(double seconds);
    /// The player sets the device's date; no time passes.
    void SetDate(const DateTime& date);
};
