// Whether the shops can be entered, as other windows ask.
#pragma once
#include "engine/base/events.h"
#include "game/economy/video_ads.h"

/// The gems shop, which needs a store and a connection.
class IShopInitializationStateProvider {
public:
    virtual ~IShopInitializationStateProvider() = default;
    /// The store is ready, and there is a connection.
    virtual bool IsInitialized() const = 0;
    /// Whenever it has become ready.
    virtual Event<>& OnInitialized() = 0;
};

class IUpgradeShopAvailableStateProvider {
public:
    virtual ~IUpgradeShopAvailableStateProvider() = default;
    virtual bool UpgradeShopAvailable() const = 0;
};

class IVideoAdAvailabilityProvider {
public:
    virtual ~IVideoAdAvailabilityProvider() = default;
    /// There is one now, and the player has come far enough to be offered it.
    virtual bool IsAdAvailable(VideoAdPlacements placement) = 0;
};
