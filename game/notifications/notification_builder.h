// Plans the reminders that call a player back to the game. There is always a whole plan: when something happens that
// changes the right times, the old one is taken back and a new one goes to the device.
#pragma once
#include "game/frame/time/application_pause.h"
#include "game/names/notification_type.h"

#include <string_view>
#include <vector>

class INotificationEventObserver;
class IUserSettingsProvider;
class NotificationAutoCancelVisitor;
class NotificationDataBuilder;
class Notifications;
class PlannedNotificationsStorage;
struct NotificationData;

class INotificationBuilder {
public:
    virtual ~INotificationBuilder() = default;
    virtual void Build() = 0;
    /// Only these kinds; all others stay as they are planned.
    virtual void Build(const std::vector<NotificationType>& types) = 0;
    /// For developers: a new plan, and a reminder that comes in a minute.
    virtual void AddTestNotification(NotificationType notificationType) = 0;
};

class NotificationBuilder final : public INotificationBuilder, public IAppPauseListener, public Living {
public:
    NotificationBuilder(NotificationDataBuilder& dataBuilder, INotificationEventObserver& eventObserver,
                        PlannedNotificationsStorage& storage, NotificationAutoCancelVisitor& autoCancelVisitor,
                        IUserSettingsProvider& settingsProvider, Notifications& device,
                        IApplicationFocusHandler& focusHandler);
    void Build() override;
    void Build(const std::vector<NotificationType>& types) override;
    void AddTestNotification(NotificationType notificationType) override;
    void OnApplicationPause(bool isPaused, float pauseDuration) override;

private:
    void SendNotifications(std::vector<NotificationData> datas, std::string_view headline);

    NotificationDataBuilder& _dataBuilder;
    INotificationEventObserver& _eventObserver;
    PlannedNotificationsStorage& _storage;
    NotificationAutoCancelVisitor& _autoCancelVisitor;
    IUserSettingsProvider& _settingsProvider;
    Notifications& _device;
};
