// Whether something can be bought for money now.
#pragma once
#include "engine/device/reachability.h"
#include "game/economy/shop_availability.h"

class ShopInitializationStateProvider final : public IShopInitializationStateProvider {
public:
    explicit ShopInitializationStateProvider(Reachability& reachability) : _reachability(reachability) {}
    bool IsInitialized() const override { return _isInitialized && HasConnection(); }
    bool HasConnection() const override { return _reachability.State() != ReachabilityState::None; }
    Event<>& OnInitialized() override { return _onInitialized; }
    /// The store is ready, or will not be.
    void SetInitialized(bool isInitialized) {
        _isInitialized = isInitialized;
        if (isInitialized) _onInitialized();
    }

private:
    Reachability& _reachability;
    bool _isInitialized = false;
    Event<> _onInitialized;
};
