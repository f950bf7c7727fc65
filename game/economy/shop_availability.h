// Whether the shops can be entered, as other windows ask.
#pragma once
#include "engine/base/events.h"
#include "game/economy/video_ads.h"
#include "game/names/kitchen_name_type.h"

/// The gems shop, which needs a store and a connection.
class IShopInitializationStateProvider {
public:
    virtual ~IShopInitializationStateProvider() = default;
    virtual bool IsInitialized() const = 0;
    virtual Event<>& OnInitialized() = 0;
};

class IUpgradeShopAvailableStateProvider {
public:
    virtual ~IUpgradeShopAvailableStateProvider() = default;
    virtual bool UpgradeShopAvailable() const = 0;
};

/// What the upgrade shop has for a kitchen.
class IUpgradeShopConfigurationModelProvider {
public:
    virtual ~IUpgradeShopConfigurationModelProvider() = default;
    virtual bool HasRecommended(KitchenNameType kitchen) = 0;
    /// The player can pay for one of its upgrades.
    virtual bool IsUserHasEnoughCurrency(KitchenNameType kitchen) = 0;
};

class IVideoAdAvailabilityProvider {
public:
    virtual ~IVideoAdAvailabilityProvider() = default;
    /// There is one now, and the player has come far enough to be offered it.
    virtual bool IsAdAvailable(VideoAdPlacements placement) = 0;
};
