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

    // Rows: from this window the player goes to the gems shop.
    void AddGemsShop(WindowType from, WindowActionType actionType = WindowActionType::ShowGemsShop);
    void AddGemsShop(WindowType from, WindowActionType actionType, AnalyticsEventType openFrom);

protected:
    /// Where the player goes when he leaves the shop for appliances is left to the scenes.
    void AddShopActions();
    /// While it is closed, a message tells why, and waits until it opens.
    void OpenGemShop(const CustomObject& funnel = {});
    void OpenGemShop(AnalyticsEventType openFrom);
    void ShowNoInternet();

private:
    void AddGemsShopActions();
    void AddUpgradeShopActions();
    void OnShopInitialized();
    void OnItemUpgraded();

    IShopInitializationStateProvider& _shop;
    AnalyticsEventType _topBar; // when nobody says from where the player comes
};
