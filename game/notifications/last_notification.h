// The notification by which the player has come back to the game.
#pragma once
#include "game/names/notification_type.h"

#include <optional>
#include <string>

class Notifications;

struct NotificationInfo {
    std::string Id;
    ::NotificationType NotificationType = ::NotificationType::None;
};

class ILastNotificationInfoProvider {
public:
    virtual ~ILastNotificationInfoProvider() = default;
    /// None when he came by himself. Else it also takes all notifications off the device.
    virtual std::optional<NotificationInfo> GetLastNotificationInfo() = 0;
};

class LastNotificationInfoProvider final : public ILastNotificationInfoProvider {
public:
    explicit LastNotificationInfoProvider(Notifications& device) : _device(device) {}
    std::optional<NotificationInfo> GetLastNotificationInfo() override;

private:
    Notifications& _device;
};
