// Reminders of the long road: that it opens, and that it will close soon for whoever has not begun it.
// Nobody hears of it before he may walk it.
#pragma once
#include "game/notifications/notification_strategy.h"

class AlternativeLevelCalendar;
class AlternativeLevelChainLevelChecker;
class AlternativeLevelProgressApplicator;

class AlternativeLevelsNotificationStrategy final : public INotificationStrategy {
public:
    AlternativeLevelsNotificationStrategy(const AlternativeLevelProgressApplicator& progress,
                                          const AlternativeLevelCalendar& calendar,
                                          const AlternativeLevelChainLevelChecker& levelChecker)
        : _progress(progress), _calendar(calendar), _levelChecker(levelChecker) {}
    std::vector<NotificationType> EventTypes() const override;
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    const AlternativeLevelProgressApplicator& _progress;
    const AlternativeLevelCalendar& _calendar;
    const AlternativeLevelChainLevelChecker& _levelChecker;
};
