// Works out all reminders that are due to come, from what the features wish for at this moment.
#pragma once
#include "engine/base/dates.h"
#include "game/names/notification_type.h"

#include <string>
#include <vector>

class FreeNotificationTimeProvider;
class ILocalizationProvider;
class INotificationStrategy;
struct NotificationConfig;
struct NotificationModel;

/// One reminder, in the player's language.
struct NotificationData {
    DateTime FireTime; // on the device's own clock
    int Id = 0;        // given by the device
    std::string Text, Title;
    NotificationType Type = NotificationType::None;

    std::string ToString() const;
    /// Without its words.
    std::string ToShortString() const;
};

class NotificationDataBuilder {
public:
    NotificationDataBuilder(const NotificationConfig& config, ILocalizationProvider& localizationProvider,
                            std::vector<INotificationStrategy*> strategies)
        : _config(config), _localizationProvider(localizationProvider), _strategies(std::move(strategies)) {}
    std::vector<NotificationData> CreateData() const;
    /// Only these kinds, which then do not look at the times of all others.
    std::vector<NotificationData> CreateData(const std::vector<NotificationType>& types) const;

private:
    std::vector<NotificationData> PlanFor(std::vector<const NotificationModel*> models) const;
    /// Null when its feature is switched off.
    INotificationStrategy* StrategyFor(NotificationType type) const;
    void AddWishes(const NotificationModel& model, FreeNotificationTimeProvider& times,
                   std::vector<NotificationData>& plan) const;

    const NotificationConfig& _config;
    ILocalizationProvider& _localizationProvider;
    std::vector<INotificationStrategy*> _strategies;
};
