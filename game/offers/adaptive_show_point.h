// When a personal offer is welcome to greet the player in the town.
#pragma once
#include "engine/base/enumerations.h"

/// Moments at which it is.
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
