// The way through the shops, which is the same in the town and in a level: from a shop to what it shows and asks, and
// from too few gems to the gems shop.
#pragma once
#include "game/names/analytics_event_type.h"
#include "game/ui/windows/window_scenario.h"

class IShopInitializationStateProvider;

class ShopScenario : public WindowScenario {
public:
    ShopScenario(WindowScenarioType type, IWindowControllerProvider& windowControllerProvider,
                 IShopInitializationStateProvider& shop, AnalyticsEventType topBar)
        : WindowScenario(type, windowControllerProvider), _shop(shop), _topBar(topBar) {}

protected:
    /// Where the player goes when he leaves the shop for appliances is left to the scenes.
    void AddShopActions();
    /// Without a connection, a message waits until there is one.
    void OpenGemShop(const CustomObject& funnel = {});
    void OpenGemShop(AnalyticsEventType openFrom);

private:
    void AddGemsShopActions();
    void AddUpgradeShopActions();
    void OnShopInitialized();
    void OnItemUpgraded();

    IShopInitializationStateProvider& _shop;
    AnalyticsEventType _topBar; // when nobody says from where the player comes
};
