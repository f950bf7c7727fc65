// The notification by which the player has come back to the game.
#pragma once
#include <optional>
#include <string>

struct NotificationInfo {
    std::string Id;
};

class ILastNotificationInfoProvider {
public:
    virtual ~ILastNotificationInfoProvider() = default;
    /// None when he came by himself. Also takes all notifications off the device.
    virtual std::optional<NotificationInfo> GetLastNotificationInfo() = 0;
};
