#include "engine/base/dates.h"

#include <cstdlib>
#include <ctime>
#include <gtest/gtest.h>

namespace {

/// Moves the device into another time zone.
class InZone {
public:
    explicit InZone(const char* rule) { Set(rule); }
    ~InZone() { Set(nullptr); }

private:
    static void Set(const char* rule) {
        if (rule)
            setenv("TZ", rule, 1);
        else
            unsetenv("TZ");
        tzset();
    }
};

constexpr const char* Berlin = "CET-1CEST,M3.5.0,M10.5.0/3";
constexpr const char* NewYork = "EST5EDT,M3.2.0,M11.1.0";

DateTime Utc(int year, int month, int day, int hour = 0, int minute = 0) {
    return {year, month, day, hour, minute, 0, DateKind::Utc};
}
DateTime Local(int year, int month, int day, int hour = 0, int minute = 0) {
    return {year, month, day, hour, minute, 0, DateKind::Local};
}

} // namespace

TEST(Dates, NoneStaysNone) {
    for (const char* zone : {Berlin, NewYork}) {
        InZone there(zone);
        DateTime none;
        EXPECT_TRUE(none.ToUtc().IsNone());
        EXPECT_TRUE(none.ToLocal().IsNone());
        EXPECT_TRUE(none.ToUtc().ToLocal().IsNone());
        EXPECT_TRUE((none - TimeSpan::FromDays(1)).IsNone());
        EXPECT_EQ(none, DateTime(1, 1, 1));
        EXPECT_EQ(ParseDate(IsoDate(DateTime(1, 1, 1, 0, 0, 0, DateKind::Local))), none);
    }
}

TEST(Dates, SumsStopAtTheEnds) {
    DateTime last(9999, 12, 31, 23, 59, 59);
    EXPECT_GT(last + TimeSpan::FromDays(1e9), last);
    EXPECT_EQ((last + TimeSpan::FromDays(1e300)).Year(), 9999);
    EXPECT_TRUE((last - TimeSpan::FromDays(1e300)).IsNone());
    EXPECT_LT(TimeSpan::FromDays(-1e300) - TimeSpan::FromDays(1), TimeSpan());
    EXPECT_GT(TimeSpan::FromDays(1e300) + TimeSpan::FromDays(1), TimeSpan());
}

TEST(Dates, HaveACalendar) {
    DateTime date = DateTime(2024, 2, 28, 23, 59, 59) + TimeSpan::FromSeconds(1.5);
    EXPECT_EQ(IsoDate(date), "2024-02-29T00:00:00.5");
    EXPECT_EQ((date + TimeSpan::FromDays(1)).Date(), DateTime(2024, 3, 1));
    EXPECT_THROW(DateTime(2023, 2, 29), std::invalid_argument);
    EXPECT_THROW(DateTime(2023, 1, 1, 24), std::invalid_argument);
    EXPECT_THROW(DateTime(2023, 1, 257), std::invalid_argument);
    EXPECT_THROW(DateTime(2023, 257, 1), std::invalid_argument);

    TimeSpan left = DateTime(2024, 3, 3, 5, 7, 9) - DateTime(2024, 3, 1);
    EXPECT_EQ(left.Days(), 2);
    EXPECT_EQ(left.Hours(), 5);
    EXPECT_EQ(left.Minutes(), 7);
    EXPECT_EQ(left.Seconds(), 9);
    EXPECT_DOUBLE_EQ(left.TotalHours(), 53 + 7 / 60.0 + 9 / 3600.0);
}

TEST(Dates, FollowTheRulesOfTheTimeZone) {
    struct Case {
        const char* Zone;
        DateTime Shown, Moment;
    };
    const Case cases[] = {
        {Berlin, Local(2024, 1, 15, 12), Utc(2024, 1, 15, 11)},
        {Berlin, Local(2024, 7, 15, 12), Utc(2024, 7, 15, 10)},
        {Berlin, Local(2024, 3, 31, 1, 59), Utc(2024, 3, 31, 0, 59)},
        {Berlin, Local(2024, 3, 31, 3), Utc(2024, 3, 31, 1)},
        {Berlin, Local(2024, 10, 27, 1, 59), Utc(2024, 10, 26, 23, 59)},
        {Berlin, Local(2024, 10, 27, 2, 30), Utc(2024, 10, 27, 1, 30)}, // comes twice
        {NewYork, Local(2024, 11, 3, 1, 30), Utc(2024, 11, 3, 6, 30)},  // comes twice
        {NewYork, Local(2024, 7, 3, 20), Utc(2024, 7, 4)},
    };
    for (const Case& one : cases) {
        InZone there(one.Zone);
        SCOPED_TRACE(IsoDate(one.Moment));
        EXPECT_EQ(one.Shown.ToUtc(), one.Moment);
        EXPECT_EQ(one.Moment.ToLocal(), one.Shown);
        EXPECT_EQ(one.Moment.ToLocal().Kind(), DateKind::Local);
    }
    InZone there(Berlin);
    EXPECT_EQ(Local(2024, 3, 31, 2, 30).ToUtc(), Utc(2024, 3, 31, 1, 30)) << "an hour that is missing";
    EXPECT_EQ(DateTime(2024, 7, 15, 12).ToUtc(), Utc(2024, 7, 15, 10)) << "without a kind it counts as local";
    EXPECT_EQ(DateTime(2024, 7, 15, 12).ToLocal(), Local(2024, 7, 15, 14)) << "... or as UTC";
}

TEST(Dates, HaveFixedTextForms) {
    InZone there(NewYork);
    DateTime date(2024, 3, 1, 18, 5, 9);
    EXPECT_EQ(GeneralDate(date), "03/01/2024 18:05:09");
    EXPECT_EQ(ShortDate(date), "03/01/2024 18:05");
    EXPECT_EQ(DatabaseDate(date), "2024-03-01 18:05:09");
    EXPECT_EQ(DatabaseDate({}), "0001-01-01 00:00:00");
    EXPECT_EQ(HttpDate(Utc(2024, 3, 5, 14, 3)), "Tue, 05 Mar 2024 14:03:00 GMT");
    EXPECT_EQ(IsoDate(date), "2024-03-01T18:05:09");
    EXPECT_EQ(IsoDate(Utc(2024, 3, 1, 18)), "2024-03-01T18:00:00Z");
    EXPECT_EQ(IsoDate(Local(2024, 3, 1, 18)), "2024-03-01T18:00:00-05:00");
}

TEST(Dates, AreReadFromAllForms) {
    InZone there(Berlin);
    struct Case {
        const char* Text;
        DateTime Date;
    };
    const Case cases[] = {
        {"03/01/2024 18:00:00", {2024, 3, 1, 18}},
        {"3/1/2024 18:00", {2024, 3, 1, 18}},
        {"03/01/2024", {2024, 3, 1}},
        {"2024-03-01 18:00:00", {2024, 3, 1, 18}},
        {"2024-03-01T18:00:00.250", DateTime(2024, 3, 1, 18) + TimeSpan::FromSeconds(0.25)},
        {"2024-03-01T18:00:00.123456789Z", DateTime(2024, 3, 1, 18) + TimeSpan(1'234'567)},
        {"2024-03-01T18:00:00Z", Utc(2024, 3, 1, 18)},
        {"2024-03-01T18:00:00+01:00", Local(2024, 3, 1, 18)},
        {"2024-03-01T18:00:00-05:00", Local(2024, 3, 2)}, // written in another zone
        {"Tue, 05 Mar 2024 14:03:00 GMT", Utc(2024, 3, 5, 14, 3)},
        {"0001-01-01 00:00:00", {}},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.Text);
        auto date = ParseDate(one.Text);
        ASSERT_TRUE(date);
        EXPECT_EQ(*date, one.Date);
        if (one.Date.Kind() != DateKind::None) EXPECT_EQ(date->Kind(), one.Date.Kind());
    }
    for (const char* wrong :
         {"", "soon", "13/01/2024 18:00:00", "02/30/2024", "2024-0301", "2024-03-01 24:00:00", "2024-03-01 18",
          "2024-03-01T18:00:00 and more", "2024-03-01T18:00:00+1", "2024-03-01T18:00:00+24:00",
          "2024-03-01T18:00:00+01:60", "0000-01-01", "Tue, 05 Mai 2024 14:03:00 GMT"})
        EXPECT_FALSE(ParseDate(wrong)) << wrong;
}

TEST(DeviceClock, CanBeMovedByHand) {
    double before = DeviceClock::Seconds(), after = 0;
    {
        ClockByHand clock(Utc(2024, 3, 1));
        double begin = DeviceClock::Seconds();
        EXPECT_GE(begin, before);
        EXPECT_EQ(DeviceClock::UtcNow(), Utc(2024, 3, 1));
        clock.Advance(3600);
        EXPECT_EQ(DeviceClock::UtcNow(), Utc(2024, 3, 1, 1));
        EXPECT_EQ(DeviceClock::Now(), Utc(2024, 3, 1, 1).ToLocal());
        clock.SetDate(Utc(2020, 1, 1));
        EXPECT_EQ(DeviceClock::UtcNow(), Utc(2020, 1, 1));
        after = DeviceClock::Seconds();
        EXPECT_DOUBLE_EQ(after - begin, 3600);
    }
    EXPECT_GE(DeviceClock::Seconds(), after) << "never goes back";
    EXPECT_GT(DeviceClock::UtcNow(), Utc(2024, 3, 1));
}
