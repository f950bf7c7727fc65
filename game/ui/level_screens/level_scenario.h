// Which window follows which in a level: from the pause to the question whether to leave, from a lost level to another
// try. What lies over the kitchen is opened first, and stays.
#pragma once
#include "game/ui/shops/shop_scenario.h"

#include <optional>
#include <vector>

class IKitchenCoreModelsInformer;
class IKitchenLoseConditionStrategy;
class ILeaveLevelController;
class ILevelFeature;
class IPauseAvailableProvider;
class IShopInitializationStateProvider;

struct LevelScenarioServices {
    IPauseAvailableProvider& PauseAvailableProvider;
    IKitchenLoseConditionStrategy& LoseConditionStrategy;
    IShopInitializationStateProvider& ShopInitializationStateProvider;
    IWindowControllerProvider& WindowControllerProvider;
    ILeaveLevelController& LeaveLevelController;
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    std::vector<ILevelFeature*> Features;
};

class KitchenGameplayControlWindowScenario final : public ShopScenario {
public:
    using Services = LevelScenarioServices;
    explicit KitchenGameplayControlWindowScenario(const LevelScenarioServices& services);
    void Execute(const CustomObject&) override;

protected:
    void InitializeActions() override;
    void CloseCurrentWindow() override;

private:
    void AddPauseActions();
    void AddLossActions();
    void AddWinActions();
    void AddBuyBoosterActions();
    void AddWaysToShops();
    void AddAlternativeLevelActions();

    void OnPause();
    void OnRestrictionClosed(const WindowActionArgs& args);
    /// Of the first one that has something to say; or Undefined.
    WindowType AfterLoss() const;
    void LeaveAfterLoss(const CustomObject& forRepeatWindow = {});
    void OnLoseLevel(const CustomObject& forNextWindow = {});

    void BuyBooster(WindowType returnWindow, const CustomObject& booster);
    void OnBuyBoosterClosed();
    void OnBoosterWasBought();

    LevelScenarioServices _services;
    std::optional<WindowType> _afterBuyBooster; // the window that the shop for boosters returns to
};
