// The gifts and offers that greet a player in the city: whether one of them is due.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/events.h"

class IDailyGiftAvailabilityProvider {
public:
    virtual ~IDailyGiftAvailabilityProvider() = default;
    virtual bool IsDailyGiftUnlocked() = 0;
    virtual bool IsDailyGiftAvailableByServerTime() = 0;
    /// Since the game was started.
    virtual bool IsDailyGiftWasShow() = 0;
    virtual Event<>& OnDailyGiftWasGiven() = 0;
};

/// The gifts of a month. Who stays away for some days can still make up for them.
class IGiftsCalendarInformer {
public:
    virtual ~IGiftsCalendarInformer() = default;
    virtual int MaxRefillDays() const = 0;
};

/// Moments at which an offer is welcome.
ENUM(OfferAdaptiveShowType, TimeEnd = 0, ChapterEnd = 1, IceCreamEventEnd = 2, PictureEventEnd = 3, LoseStreak = 4,
     WinAfterLoseStreak = 5, CascadeEventEnd = 6, LeaderboardTop = 7)

class IOfferAdaptiveShowPoint {
public:
    virtual ~IOfferAdaptiveShowPoint() = default;
    /// A yes counts as shown.
    virtual bool CheckNeedShowOffer() = 0;
    /// Something is over: the offer, if there is one, comes as soon as the player is back in the town. Once in a run.
    virtual void NeedShowAfter(OfferAdaptiveShowType end) = 0;
};
