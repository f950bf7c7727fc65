// Which reminders there are, and when they may come: the asset "config/notifications".
#pragma once
#include "game/frame/time/calendar_times.h"
#include "game/names/notification_type.h"

#include <string>
#include <vector>

/// One kind of reminder.
struct NotificationModel {
    NotificationType Type = NotificationType::None;
    std::string TitleKey = "Notification/", TextKey = "Notification/";
    int Priority = 0; // the higher one chooses its time first
    bool IsEnabled = true;
    int Timer = 0;             // hours, for kinds that count from a moment
    DayTime DefaultFireTime{}; // the hour of the day for what would come at night, and for daily kinds

    FIELDS(Type, TitleKey, TextKey, Priority, IsEnabled, Timer, DefaultFireTime)
};

struct NotificationConfig {
    std::vector<NotificationModel> Notifications;
    int Interval = 0; // hours that lie between two reminders
    DayTime NightStart, NightEnd;

    FIELDS(Notifications, Interval, NightStart, NightEnd)
};
