#include "game/notifications/notification_builder.h"

#include "engine/base/boundary.h"
#include "engine/base/text.h"
#include "engine/device/notifications.h"
#include "game/frame/log/logger.h"
#include "game/notifications/notification_event_observer.h"
#include "game/notifications/planned_notifications.h"
#include "game/storage/user_settings.h"

static const NotificationChannel Channel{.Id = "Plumvale",
                                         .Name = "Plumvale Channel",
                                         .Description = "Plumvale notifications",
                                         .Importance = NotificationImportance::High};

NotificationBuilder::NotificationBuilder(NotificationDataBuilder& dataBuilder,
                                         INotificationEventObserver& eventObserver,
                                         PlannedNotificationsStorage& storage,
                                         NotificationAutoCancelVisitor& autoCancelVisitor,
                                         IUserSettingsProvider& settingsProvider, Notifications& device,
                                         IApplicationFocusHandler& focusHandler)
    : _dataBuilder(dataBuilder),
      _eventObserver(eventObserver),
      _storage(storage),
      _autoCancelVisitor(autoCancelVisitor),
      _settingsProvider(settingsProvider),
      _device(device) {
    eventObserver.OnRebuild().Subscribe(this, [this] { Build(); });
    if (!_device.HasChannel(Channel.Id)) _device.AddChannel(Channel);
    focusHandler.AddListener(*this);
}

/// Whoever comes with a wish was there before the builder and hears of a pause before it: the timers of the lives have
/// caught up by now.
void NotificationBuilder::OnApplicationPause(bool isPaused, float pauseDuration) {
    constexpr float LongPause = 60;
    if (!isPaused && pauseDuration >= LongPause)
        _eventObserver.Rebuild(Format("ApplicationPause = {0}", pauseDuration));
}

void NotificationBuilder::Build() {
    _storage.CancelAll();
    if (_settingsProvider.Notifications()) SendNotifications(_dataBuilder.CreateData(), "Notifications: {0}");
    _autoCancelVisitor.Refresh();
}

void NotificationBuilder::Build(const std::vector<NotificationType>& types) {
    _storage.Cancel(types);
    if (_settingsProvider.Notifications()) SendNotifications(_dataBuilder.CreateData(types), "Notifications: {0}");
    _autoCancelVisitor.Refresh();
}

void NotificationBuilder::AddTestNotification(NotificationType notificationType) {
    _storage.CancelAll();
    if (_settingsProvider.Notifications()) {
        std::vector<NotificationData> datas = _dataBuilder.CreateData();
        datas.insert(datas.begin(), {.FireTime = DeviceClock::Now() + TimeSpan::FromMinutes(1),
                                     .Text = "Test " + NameOf(notificationType),
                                     .Title = "Test notification",
                                     .Type = notificationType});
        SendNotifications(std::move(datas), "Notifications (with 1 test notification): {0}");
    }
    _autoCancelVisitor.Refresh();
}

void NotificationBuilder::SendNotifications(std::vector<NotificationData> datas, std::string_view headline) {
    Logger::LogNotification(Format(headline, datas.size()));
    for (NotificationData& data : datas)
        Guarded("handing a reminder to the device", [&] {
            data.Id = _device.Schedule({.Channel = Channel.Id,
                                        .Title = data.Title,
                                        .Text = data.Text,
                                        .FireTime = data.FireTime,
                                        .SmallIcon = "icon_1",
                                        .LargeIcon = "icon_0",
                                        .Data = std::to_string(static_cast<int>(data.Type))});
            _storage.Add(data);
            Logger::LogNotification(data.ToString());
        });
    _storage.Save();
}
