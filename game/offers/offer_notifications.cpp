#include "game/offers/offer_notifications.h"

#include "engine/device/reachability.h"
#include "game/notifications/notification_config.h"
#include "game/notifications/notification_event_observer.h"
#include "game/offers/daily_gift/daily_gifts.h"
#include "game/offers/gifts_calendar/gifts_calendar.h"
#include "game/offers/personal/offer_config.h"
#include "game/offers/personal/offer_model.h"
#include "game/offers/piggy_bank/piggy_bank.h"
#include "game/texts/localization_provider.h"

static DateTime InDays(int days, const NotificationModel& model) {
    return DeviceClock::Now().Date() + TimeSpan::FromDays(days) + model.DefaultFireTime.ToTimeSpan();
}

DailyGiftMorningNotificationStrategy::DailyGiftMorningNotificationStrategy(Services services) : _services(services) {
    _services.DailyGift.OnDailyGiftWasGiven.Subscribe(this,
                                                      [this] { _services.EventObserver.Rebuild("DailyGiftWasGiven"); });
}

std::vector<NotificationWish> DailyGiftMorningNotificationStrategy::GetWishes(const NotificationModel& model) {
    std::vector<NotificationWish> wishes;
    if (!_services.DailyGift.IsDailyGiftUnlocked() || _services.Reachability.State() == ReachabilityState::None)
        return wishes;
    std::string day = _services.Localization.GetTranslation("Common/common.dayShort", true);
    for (int i = 1; i <= _services.Calendar.MaxRefillDays(); i++)
        wishes.push_back({.Time = InDays(i + 1, model), .X = std::to_string(i) + day});
    return wishes;
}

std::vector<NotificationWish> DailyGiftEveningNotificationStrategy::GetWishes(const NotificationModel& model) {
    if (!_dailyGift.IsDailyGiftUnlocked() || _reachability.State() == ReachabilityState::None) return {};
    return {{.Time = InDays(_calendar.MaxRefillDays(), model)}};
}

std::vector<NotificationWish> SpecialOfferStartNotificationStrategy::GetWishes(const NotificationModel&) {
    const OfferGroupDef* group = _offer.CurrentGroupDef();
    const OfferItemDef* item = _offer.CurrentItemDef();
    if (!item || !group) return {};
    DateTime end = _offer.DateShowOfferItem() + TimeSpan::FromMinutes(item->DurationMinute);
    return {{.Time = end + TimeSpan::FromDays(group->DelayDays), .IsFlexible = true}}; // then there is another one
}

std::vector<NotificationWish> SpecialOfferSoonEndNotificationStrategy::GetWishes(const NotificationModel&) {
    if (!_informer.GetOfferToShow()) return {};
    return {{.Time = _informer.GetCurrentOfferFinishDate() - TimeSpan::FromMinutes(30)}};
}

std::vector<NotificationWish> PiggyBankSoonEndNotificationStrategy::GetWishes(const NotificationModel&) {
    if (!_piggyBank.IsPiggyBankActive() || _piggyBank.PiggyBankBuyCount() > 0) return {};
    DateTime time = _piggyBank.EndDate() - TimeSpan::FromHours(3);
    if (time < DeviceClock::Now()) return {}; // it must not take the place of another one
    return {{.Time = time, .IsFlexible = true, .Until = _piggyBank.EndDate()}};
}
