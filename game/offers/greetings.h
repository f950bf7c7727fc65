// The gifts and offers that greet a player in the city: whether one of them is due.
#pragma once

class IDailyGiftAvailabilityProvider {
public:
    virtual ~IDailyGiftAvailabilityProvider() = default;
    virtual bool IsDailyGiftUnlocked() = 0;
    virtual bool IsDailyGiftAvailableByServerTime() = 0;
    /// Since the game was started.
    virtual bool IsDailyGiftWasShow() = 0;
};

class IOfferAdaptiveShowPoint {
public:
    virtual ~IOfferAdaptiveShowPoint() = default;
    /// A yes counts as shown.
    virtual bool CheckNeedShowOffer() = 0;
};
