// Whether the shops can be entered, as other windows ask.
#pragma once
#include "engine/base/events.h"

/// The gems shop, which needs a store and a connection.
class IShopInitializationStateProvider {
public:
    virtual ~IShopInitializationStateProvider() = default;
    /// The store is ready, and there is a connection.
    virtual bool IsInitialized() const = 0;
    virtual bool HasConnection() const = 0;
    /// Whenever it has become ready.
    virtual Event<>& OnInitialized() = 0;
};

class IUpgradeShopAvailableStateProvider {
public:
    virtual ~IUpgradeShopAvailableStateProvider() = default;
    virtual bool UpgradeShopAvailable() const = 0;
};
