// Reminders that depend only on how somebody plays: some time after his last won level, and after a longer absence.
#pragma once
#include "game/notifications/notification_strategy.h"

class INotificationEventObserver;

class LevelResultNotificationStrategy final : public INotificationStrategy {
public:
    explicit LevelResultNotificationStrategy(INotificationEventObserver& eventObserver)
        : _eventObserver(eventObserver) {}
    std::vector<NotificationType> EventTypes() const override { return {NotificationType::LevelResult}; }
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    INotificationEventObserver& _eventObserver;
};

class UserRetentionNotificationStrategy final : public INotificationStrategy {
public:
    std::vector<NotificationType> EventTypes() const override { return {NotificationType::UserRetention}; }
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;
};
