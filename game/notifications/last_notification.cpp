#include "game/notifications/last_notification.h"

#include "engine/base/text.h"
#include "engine/device/notifications.h"
#include "game/frame/log/logger.h"

#include <charconv>

static NotificationType GetNotificationType(const std::string& data) {
    int number = 0;
    const char* end = data.data() + data.size();
    auto [rest, error] = std::from_chars(data.data(), end, number);
    if (error == std::errc() && rest == end) return static_cast<NotificationType>(number);
    Logger::LogError("Unable to parse LastNotificationIntent: " + data);
    return NotificationType::None;
}

std::optional<NotificationInfo> LastNotificationInfoProvider::GetLastNotificationInfo() {
    std::optional<OpenedNotification> opened = _device.OpenedBy();
    if (!opened) {
        Logger::LogWarning("LastNotificationIntent not found");
        return {};
    }
    const std::string& data = opened->Notification.Data;
    Logger::LogWarning(
        Format("LastNotificationIntent: {0}, {1}, intent = {2}", opened->Id, opened->Notification.Title, data));
    NotificationInfo info{std::to_string(opened->Id), GetNotificationType(data)};
    _device.RemoveShown();
    return info;
}
