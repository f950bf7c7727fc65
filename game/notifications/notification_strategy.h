// A feature that wants to call the player back says when. It brings a strategy of its own, which is bound to
// INotificationStrategy, and a record in "config/notifications":
//
//     std::vector<NotificationWish> GetWishes(const NotificationModel&) override {
//         if (!_race.IsRunning()) return {};
//         return {{.Time = _race.EndDate() - TimeSpan::FromHours(6)}};
//     }
//
// When something happens that changes the answer, the feature has everything planned anew: INotificationEventObserver.
#pragma once
#include "engine/base/dates.h"
#include "game/names/notification_type.h"

#include <string>
#include <vector>

struct NotificationModel;

struct NotificationWish {
    DateTime Time; // on the device's own clock; what is past by now is dropped
    /// It gives way to others and to the night. Else it comes at exactly this time.
    bool IsFlexible = false;
    DateTime Until{}; // one that would have to give way for so long does not come at all
    std::string X{};  // stands for "{x}" in the text
};

class INotificationStrategy {
public:
    virtual ~INotificationStrategy() = default;
    /// The kinds that it serves. Of two strategies for one kind the one bound later does.
    virtual std::vector<NotificationType> EventTypes() const = 0;
    virtual std::vector<NotificationWish> GetWishes(const NotificationModel& model) = 0;
};
