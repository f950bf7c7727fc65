#include "game/notifications/notification_plan.h"

#include "engine/base/boundary.h"
#include "engine/base/describe.h"
#include "engine/base/text.h"
#include "engine/device/assets.h"
#include "game/frame/log/logger.h"
#include "game/notifications/free_notification_time.h"
#include "game/notifications/notification_config.h"
#include "game/notifications/notification_strategy.h"
#include "game/texts/localization_provider.h"

#include <algorithm>

DESCRIBED(NotificationModel)
DESCRIBED(NotificationConfig)

static const AssetKind<NotificationConfig> notifications("config/notifications");

std::string NotificationData::ToString() const {
    return Format("{0}. {1}. {2}. {3}. {4}", Id, NameOf(Type), GeneralDate(FireTime), Title, Text);
}

std::string NotificationData::ToShortString() const {
    return Format("{0}. {1}. {2}.", Id, NameOf(Type), GeneralDate(FireTime));
}

std::vector<NotificationData> NotificationDataBuilder::CreateData() const {
    std::vector<const NotificationModel*> models;
    for (const NotificationModel& model : _config.Notifications)
        if (model.IsEnabled) models.push_back(&model);
    return PlanFor(std::move(models));
}

std::vector<NotificationData> NotificationDataBuilder::CreateData(const std::vector<NotificationType>& types) const {
    std::vector<const NotificationModel*> models;
    for (NotificationType type : types) {
        auto model = std::find_if(_config.Notifications.begin(), _config.Notifications.end(),
                                  [type](const auto& one) { return one.IsEnabled && one.Type == type; });
        if (model != _config.Notifications.end()) models.push_back(&*model);
    }
    return PlanFor(std::move(models));
}

std::vector<NotificationData> NotificationDataBuilder::PlanFor(std::vector<const NotificationModel*> models) const {
    std::stable_sort(models.begin(), models.end(),
                     [](const auto* one, const auto* other) { return one->Priority > other->Priority; });
    std::vector<NotificationData> plan;
    FreeNotificationTimeProvider times(_config);
    for (const NotificationModel* model : models) // one that fails must not cost the player all others
        Guarded("planning the reminder " + NameOf(model->Type), [&] { AddWishes(*model, times, plan); });
    return plan;
}

INotificationStrategy* NotificationDataBuilder::StrategyFor(NotificationType type) const {
    auto found = std::find_if(_strategies.rbegin(), _strategies.rend(), [type](const INotificationStrategy* one) {
        std::vector<NotificationType> types = one->EventTypes();
        return std::count(types.begin(), types.end(), type) > 0;
    });
    return found == _strategies.rend() ? nullptr : *found;
}

void NotificationDataBuilder::AddWishes(const NotificationModel& model, FreeNotificationTimeProvider& times,
                                        std::vector<NotificationData>& plan) const {
    if (model.Type == NotificationType::None) return;
    INotificationStrategy* strategy = StrategyFor(model.Type);
    if (!strategy) return Logger::LogNotification(Format("{0}: no strategy serves it", model.Type));
    for (const NotificationWish& wish : strategy->GetWishes(model)) {
        DateTime time = wish.IsFlexible ? times.GetFreeTime(wish.Time, model.DefaultFireTime, wish.Until) : wish.Time;
        if (time <= DeviceClock::Now()) continue;
        std::string text = wish.X.empty() ? _localizationProvider.GetTranslation(model.TextKey, false)
                                          : _localizationProvider.GetTranslationAndReplaceX(model.TextKey, wish.X);
        plan.push_back({.FireTime = time,
                        .Text = std::move(text),
                        .Title = _localizationProvider.GetTranslation(model.TitleKey, false),
                        .Type = model.Type});
    }
}
