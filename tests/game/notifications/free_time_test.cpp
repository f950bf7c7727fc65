#include "game/notifications/free_notification_time.h"

#include "game/notifications/notification_config.h"

#include <gtest/gtest.h>

static std::string Text(const DateTime& time) {
    return time.IsNone() ? "never" : fmt::format("{} {:02}:{:02}", time.Day(), time.Hour(), time.Minute());
}

TEST(FreeNotificationTime, KeepsRemindersApartAndOutOfTheNight) {
    struct Case {
        std::vector<DayTime> Wanted; // on the first of May
        const char* Given;
        DayTime Default{10, 0}, NightEnd{8, 0};
    };
    for (const Case& one :
         {Case{{{10, 0}, {11, 0}}, "1 10:00, 1 14:00"}, Case{{{10, 0}, {13, 0}}, "1 10:00, 1 13:00"},
          Case{{{10, 0}, {12, 59}}, "1 10:00, 1 15:59"}, Case{{{12, 0}, {12, 0}, {12, 0}}, "1 12:00, 1 15:00, 1 18:00"},
          Case{{{23, 30}}, "2 10:00"}, Case{{{2, 0}}, "1 10:00"}, Case{{{22, 0}}, "1 22:00"},
          Case{{{22, 1}}, "2 10:00"}, Case{{{8, 0}}, "1 08:00"},
          Case{{{8, 10}}, "2 10:00", {10, 0}, {8, 30}}, // only the hour counts in the morning
          Case{{{23, 0}, {23, 0}, {23, 0}}, "2 10:00, 2 13:00, 2 16:00"}, Case{{{21, 0}, {21, 0}}, "1 21:00, 2 10:00"},
          Case{{{23, 30}, {21, 0}, {21, 0}}, "never, 1 21:00, never", {}},
          Case{{{2, 0}, {2, 0}}, "1 01:00, never", {1, 0}}}) { // leads back to itself for ever
        NotificationConfig config{.Notifications = {}, .Interval = 3, .NightStart = {22, 0}, .NightEnd = one.NightEnd};
        FreeNotificationTimeProvider times(config);
        std::string given;
        for (const DayTime& wanted : one.Wanted)
            given += (given.empty() ? "" : ", ") +
                     Text(times.GetFreeTime(DateTime(2026, 5, 1) + wanted.ToTimeSpan(), one.Default));
        EXPECT_EQ(given, one.Given);
    }
}

TEST(FreeNotificationTime, IsNotTakenByWhatWouldComeTooLate) {
    NotificationConfig config{.Notifications = {}, .Interval = 3, .NightStart = {22, 0}, .NightEnd = {8, 0}};
    FreeNotificationTimeProvider times(config);
    DateTime morning(2026, 5, 2, 10);
    EXPECT_TRUE(times.GetFreeTime(DateTime(2026, 5, 1, 23), {10, 0}, morning).IsNone());
    EXPECT_EQ(times.GetFreeTime(morning, {10, 0}), morning);
}
