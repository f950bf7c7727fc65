// Reminders of the boat races: when they begin, and when they are about to end without the player.
#pragma once
#include "game/notifications/notification_strategy.h"

class TournamentBoatInformer;

class TournamentBoatStartNotificationStrategy final : public INotificationStrategy {
public:
    explicit TournamentBoatStartNotificationStrategy(TournamentBoatInformer& informer) : _informer(informer) {}
    std::vector<NotificationType> EventTypes() const override { return {NotificationType::TournamentBoatStart}; }
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    TournamentBoatInformer& _informer;
};

class TournamentBoatEndStartNotificationStrategy final : public INotificationStrategy {
public:
    explicit TournamentBoatEndStartNotificationStrategy(TournamentBoatInformer& informer) : _informer(informer) {}
    std::vector<NotificationType> EventTypes() const override {
        return {NotificationType::TournamentBoatEnd48Hours, NotificationType::TournamentBoatEnd24Hours,
                NotificationType::TournamentBoatEnd6Hours};
    }
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    TournamentBoatInformer& _informer;
};
