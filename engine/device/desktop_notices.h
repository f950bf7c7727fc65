// Notices on the desktop of the player's computer: a bubble in a corner of the screen.
#pragma once
#include <cstdint>
#include <optional>
#include <string>

struct NotificationChannel;
struct DeviceNotification;

class DesktopNotices {
public:
    /// Shows one at once and returns the desktop's number for it. None where no desktop shows notices.
    static std::optional<uint32_t> Show(const DeviceNotification& notification, const NotificationChannel& channel);
    static void Remove(uint32_t number);
};
