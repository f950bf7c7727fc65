// Times of day and dates as configuration holds them.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/describe.h"
#include "engine/base/fields.h"

/// A time of day, such as the beginning of the night.
struct DayTime {
    int Hours = 0, Minutes = 0;

    bool IsEmpty() const { return Hours == 0 && Minutes == 0; }
    TimeSpan ToTimeSpan() const { return TimeSpan::FromMinutes(Hours * 60 + Minutes); }
    /// The earlier one is smaller.
    auto operator<=>(const DayTime&) const = default;

    FIELDS(Hours, Minutes)
};

/// A date that somebody has typed. One that cannot be read is none.
struct TypedDate : DateTime {
    TypedDate() = default;
    TypedDate(const DateTime& date) : DateTime(date) {}
};

template <>
struct CustomValue<TypedDate> {
    static ValueType Make();
};

/// A date in a record that may be missing: it then is the very first date there is, which everybody takes as long past.
struct UDateTime {
    TypedDate dateTime;

    UDateTime() = default;
    explicit UDateTime(const DateTime& date) : dateTime(date) {}
    operator DateTime() const { return dateTime; }
    TimeSpan operator-(const UDateTime& other) const { return dateTime - other.dateTime; }
    auto operator<=>(const UDateTime&) const = default;
    std::string ToString() const { return ShortDate(dateTime); }

    void Describe(auto& field) { field("dateTime", dateTime); }
};
