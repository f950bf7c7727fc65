#include "tools/content/documents.h"

#include "engine/base/describe.h"
#include "engine/data/json.h"
#include "game/frame/time/calendar_times.h"

namespace {

ENUM(WeekDay, Monday = 0, Tuesday = 1, Wednesday = 2, Thursday = 3, Friday = 4, Saturday = 5, Sunday = 6)

struct WeeklyPeriod {
    WeekDay Day = WeekDay::Monday;
    int Hour = 0;
    int Days = 0;

    void Describe(auto& field) {
        field("Day", Day, Required);
        field("Hour", Hour);
        field("Days", Days, Required);
    }
};

struct WeeklyCalendar {
    std::vector<WeeklyPeriod> EveryWeek;
    TypedDate FirstWeek; // a Monday
    int WeeksApart = 1;
    int Weeks = 0;                  // how long it lasts, with the weeks in which there is nothing
    std::vector<std::string> Names; // of a period's start and end
    OrderedMap<std::string, std::vector<std::string>> InTurn; // what else it has, one value after the other

    void Describe(auto& field) {
        field("EveryWeek", EveryWeek, Required);
        field("FirstWeek", FirstWeek, Required);
        field("WeeksApart", WeeksApart);
        field("Weeks", Weeks, Required);
        field("Names", Names, Required);
        field("InTurn", InTurn);
    }

    /// For this period.
    std::string Further(size_t period) const {
        std::string text;
        for (const auto& [name, values] : InTurn)
            text += fmt::format(",{}:{}", ToJson(name), ToJson(values.at(period % values.size())));
        return text;
    }
};

/// A player who has finished one period would miss the next one if it touched the first.
constexpr double LeastHoursBetween = 4;

std::string StoredDate(const DateTime& date) {
    return fmt::format(R"({{"dateTime":"{}"}})", IsoDate(DateTime::FromSteps(date.Steps(), DateKind::Utc)));
}

std::string MakeCalendar(const JsonValue& json) {
    WeeklyCalendar calendar;
    JsonReader(JsonDialect::Authored).ReadInto(json, calendar);
    if (calendar.Names.size() != 2) json.Fail("two Names were expected: of the start and of the end");
    for (const auto& [name, values] : calendar.InTurn)
        if (values.empty()) json.Member("InTurn").Fail(name + " has no values");
    // A date that cannot be read is the very first one, a Monday, too.
    if (calendar.FirstWeek == DateTime() || (calendar.FirstWeek - DateTime()).Days() % 7 != 0)
        json.Member("FirstWeek").Fail("the date of a Monday was expected");
    std::string text;
    DateTime before;
    size_t made = 0;
    for (int week = 0; week < calendar.Weeks; week += std::max(calendar.WeeksApart, 1))
        for (const WeeklyPeriod& period : calendar.EveryWeek) {
            DateTime start = calendar.FirstWeek + TimeSpan::FromDays(7 * week + static_cast<int>(period.Day)) +
                             TimeSpan::FromHours(period.Hour);
            if (before != DateTime() && (start - before).TotalHours() < LeastHoursBetween)
                json.Fail(fmt::format("the period that begins on {} touches the one before it", NameOf(period.Day)));
            before = start + TimeSpan::FromDays(period.Days);
            text += fmt::format(R"({}{{"{}":{},"{}":{}{}}})", text.empty() ? "" : ",", calendar.Names[0],
                                StoredDate(start), calendar.Names[1], StoredDate(before), calendar.Further(made++));
        }
    return "[" + text + "]";
}

} // namespace

std::string MakeDocument(const JsonValue& json) {
    std::string text;
    switch (json.Kind()) {
    case JsonKind::None: return "null";
    case JsonKind::Bool: return json.AsBool() ? "true" : "false";
    case JsonKind::Whole: return std::to_string(json.AsWhole());
    case JsonKind::Fraction: return fmt::format("{}", json.AsFraction());
    case JsonKind::Text: return ToJson(std::string(json.AsText()));
    case JsonKind::List:
        for (JsonValue element : json) text += (text.empty() ? "" : ",") + MakeDocument(element);
        return "[" + text + "]";
    case JsonKind::Object:
        if (json.Find("EveryWeek")) return MakeCalendar(json);
        for (JsonValue member : json)
            text += fmt::format("{}{}:{}", text.empty() ? "" : ",", ToJson(std::string(member.Name())),
                                MakeDocument(member));
        return "{" + text + "}";
    }
    return text;
}
