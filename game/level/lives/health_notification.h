// Calls the player back when all his lives are there again.
#pragma once
#include "engine/base/life.h"
#include "game/notifications/notification_strategy.h"

#include <limits>

class INotificationEventObserver;
class IUserHealthFacade;

class HealthNotificationStrategy final : public INotificationStrategy, public Living {
public:
    HealthNotificationStrategy(IUserHealthFacade& healthFacade, INotificationEventObserver& eventObserver);
    std::vector<NotificationType> EventTypes() const override { return {NotificationType::HealthRefilled}; }
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    void OnLivesChange(int health);

    IUserHealthFacade& _healthFacade;
    INotificationEventObserver& _eventObserver;
    int _lastHealth = std::numeric_limits<int>::max();
};
