#include "game/ui/greetings/last_notification_window.h"

#include "game/notifications/last_notification.h"

WindowType LastNotificationWindowProvider::CheckLastNotification() {
    _infoProvider.GetLastNotificationInfo();
    return WindowType::Undefined;
}

void LastNotificationWindowProvider::OnApplicationPause(bool isPaused, float pauseDuration) {
    constexpr float LongPause = 5;
    if (!isPaused && pauseDuration >= LongPause) CheckLastNotification();
}
