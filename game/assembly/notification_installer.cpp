#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/economy/animated_counter.h"
#include "game/frame/settings/shipped_config.h"
#include "game/level/lives/health_notification.h"
#include "game/notifications/last_notification.h"
#include "game/notifications/notification_builder.h"
#include "game/notifications/notification_config.h"
#include "game/notifications/notification_event_observer.h"
#include "game/notifications/planned_notifications.h"
#include "game/notifications/playing_notifications.h"
#include "game/notifications/push_observer.h"

void NotificationInstaller::InstallBindings(Container& container) {
    container.Bind<AnimatedCounterViewProvider>().ToAll();
    container.Bind<AnimatedCounterViewComposite>().ToAll();

    BindShippedConfig<NotificationConfig>(container, "config/notifications");
    container.Bind<NotificationBuilder>().To<INotificationBuilder>().Eager(); // it hears of all that happens
    container.Bind<LastNotificationInfoProvider>().ToAll();
    container.Bind<NotificationDataBuilder>().ToItself();
    container.Bind<NotificationEventObserver>().To<INotificationEventObserver>();
    container.Bind<PlannedNotificationsStorage>().ToAll().ToItself();
    container.Bind<NotificationAutoCancelVisitor>().ToAll().ToItself();
    container.Bind<PushObserver>().ToItself();

    container.Bind<HealthNotificationStrategy>().To<INotificationStrategy>();
    container.Bind<LevelResultNotificationStrategy>().To<INotificationStrategy>();
    container.Bind<UserRetentionNotificationStrategy>().To<INotificationStrategy>();
}
