// Notices that the device shows at a planned time, also while the game is in the background.
//
//     int id = notifications.Schedule({.Channel = "News", .Title = "Good morning!", .FireTime = tomorrow});
//     notifications.Cancel(id);
//
// The player's system knows them by channels, which he can silence one by one.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/fields.h"

#include <optional>
#include <string>
#include <string_view>

ENUM(NotificationImportance, None = 0, Min = 1, Low = 2, Default = 3, High = 4)
/// What a locked screen tells.
ENUM(LockScreenVisibility, Secret = -1, Private = 0, Public = 1)

struct NotificationChannel {
    std::string Id{}, Name{}, Description{};
    NotificationImportance Importance = NotificationImportance::Default;
    bool CanBypassDnd = false, CanShowBadge = false, EnableLights = false, EnableVibration = false;
    LockScreenVisibility LockScreen = LockScreenVisibility::Private;

    FIELDS(Id, Name, Description, Importance, CanBypassDnd, CanShowBadge, EnableLights, EnableVibration, LockScreen)
};

struct DeviceNotification {
    std::string Channel{};
    std::string Title{}, Text{};
    DateTime FireTime{};                  // on the device's own clock
    std::string SmallIcon{}, LargeIcon{}; // names of pictures in the data folder "icons"
    std::string Data{};                   // for the game, when the player opens it with this notice

    FIELDS(Channel, Title, Text, FireTime, SmallIcon, LargeIcon, Data)
};

/// The notice that the player has touched to come into the game.
struct OpenedNotification {
    int Id = 0;
    DeviceNotification Notification;
};

class Notifications {
public:
    virtual ~Notifications() = default;

    virtual bool HasChannel(std::string_view id) const = 0;
    virtual void AddChannel(const NotificationChannel& channel) = 0;

    /// Returns an id that was never given before, nor in an earlier run. Throws for an unknown channel.
    virtual int Schedule(const DeviceNotification& notification) = 0;
    /// An id that is unknown by now is ignored.
    virtual void Cancel(int id) = 0;
    /// Takes away all notices that can still be seen on the device.
    virtual void RemoveShown() = 0;
    /// None when the player has come by himself.
    virtual std::optional<OpenedNotification> OpenedBy() = 0;
};
