// Reminders: a season begins, it ends in six hours, its results are there.
#pragma once
#include "game/leaderboards/points.h"
#include "game/notifications/notification_strategy.h"

class LeaderboardStartNotificationStrategy final : public INotificationStrategy {
public:
    LeaderboardStartNotificationStrategy(LeaderboardAvailableLevelChecker& level, LeaderboardConfigProvider& config)
        : _level(level), _config(config) {}
    std::vector<NotificationType> EventTypes() const override { return {NotificationType::LeaderBoardTournamentStart}; }
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    LeaderboardAvailableLevelChecker& _level;
    LeaderboardConfigProvider& _config;
};

class LeaderboardEndNotificationStrategy final : public INotificationStrategy {
public:
    explicit LeaderboardEndNotificationStrategy(LeaderboardModel& season) : _season(season) {}
    std::vector<NotificationType> EventTypes() const override {
        return {NotificationType::LeaderBoardTournamentSoonEnd, NotificationType::LeaderBoardTournamentEnd};
    }
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    LeaderboardModel& _season;
};
