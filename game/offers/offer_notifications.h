// Reminders of what waits for a player for some time only: the daily gift, offers and the piggy bank.
#pragma once
#include "engine/base/life.h"
#include "game/notifications/notification_strategy.h"

class DailyGifts;
class GiftsCalendar;
class ILocalizationProvider;
class INotificationEventObserver;
class IOfferModel;
class IOfferModelInformer;
class PiggyBank;
class Reachability;

/// One for each day that can still be made up for.
class DailyGiftMorningNotificationStrategy final : public INotificationStrategy, public Living {
public:
    struct Services {
        DailyGifts& DailyGift;
        GiftsCalendar& Calendar;
        ILocalizationProvider& Localization;
        INotificationEventObserver& EventObserver;
        ::Reachability& Reachability;
    };
    explicit DailyGiftMorningNotificationStrategy(Services services);
    std::vector<NotificationType> EventTypes() const override { return {NotificationType::DailyGiftMorning}; }
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    Services _services;
};

/// One on the last of these days.
class DailyGiftEveningNotificationStrategy final : public INotificationStrategy {
public:
    DailyGiftEveningNotificationStrategy(DailyGifts& dailyGift, GiftsCalendar& calendar, Reachability& reachability)
        : _dailyGift(dailyGift), _calendar(calendar), _reachability(reachability) {}
    std::vector<NotificationType> EventTypes() const override { return {NotificationType::DailyGiftEvening}; }
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    DailyGifts& _dailyGift;
    GiftsCalendar& _calendar;
    Reachability& _reachability;
};

class SpecialOfferStartNotificationStrategy final : public INotificationStrategy {
public:
    explicit SpecialOfferStartNotificationStrategy(IOfferModel& offer) : _offer(offer) {}
    std::vector<NotificationType> EventTypes() const override { return {NotificationType::SpecialOfferStart}; }
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    IOfferModel& _offer;
};

class SpecialOfferSoonEndNotificationStrategy final : public INotificationStrategy {
public:
    explicit SpecialOfferSoonEndNotificationStrategy(IOfferModelInformer& informer) : _informer(informer) {}
    std::vector<NotificationType> EventTypes() const override { return {NotificationType::SpecialOfferSoonEnds}; }
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    IOfferModelInformer& _informer;
};

/// Only for a piggy bank that was not bought yet.
class PiggyBankSoonEndNotificationStrategy final : public INotificationStrategy {
public:
    explicit PiggyBankSoonEndNotificationStrategy(PiggyBank& piggyBank) : _piggyBank(piggyBank) {}
    std::vector<NotificationType> EventTypes() const override { return {NotificationType::PiggyBankSoonEnds}; }
    std::vector<NotificationWish> GetWishes(const NotificationModel& model) override;

private:
    PiggyBank& _piggyBank;
};
