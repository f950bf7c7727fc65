// Reminders of the long road: that it opens, and that it will close soon for whoever has not begun it.
// Nobody hears of it before he may walk it.
#pragma once
#include "game/notifications/notification_strategy.h"

class AlternativeLevelCalendar;
class AlternativeLevelChainLevelChecker;
class IAlternativeLevelProgressInformer;

class AlternativeLevelsStartNotificationStrategy final : public INotificationStrategy {
public:
    AlternativeLevelsStartNotificationStrategy(IAlternativeLevelProgressInformer& progress,
                                               AlternativeLevelCalendar& calendar,
                                               AlternativeLevelChainLevelChecker& levelChecker)
        : _progress(progress), _calendar(calendar), _levelChecker(levelChecker) {}
    std::vector<NotificationType> EventTypes() const override { return {NotificationType::AlternativeLevelStart}; }
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    IAlternativeLevelProgressInformer& _progress;
    AlternativeLevelCalendar& _calendar;
    AlternativeLevelChainLevelChecker& _levelChecker;
};

class AlternativeLevelsEndNotificationStrategy final : public INotificationStrategy {
public:
    AlternativeLevelsEndNotificationStrategy(IAlternativeLevelProgressInformer& progress,
                                             AlternativeLevelCalendar& calendar,
                                             AlternativeLevelChainLevelChecker& levelChecker)
        : _progress(progress), _calendar(calendar), _levelChecker(levelChecker) {}
    std::vector<NotificationType> EventTypes() const override;
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    IAlternativeLevelProgressInformer& _progress;
    AlternativeLevelCalendar& _calendar;
    AlternativeLevelChainLevelChecker& _levelChecker;
};
