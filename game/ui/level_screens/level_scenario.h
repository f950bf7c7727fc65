// Which window follows which in a level: from the pause to the question whether to leave, from a lost level to another
// try. What lies over the kitchen is opened first, and stays. Features add rows for windows of their own.
#pragma once
#include "game/names/scene_type.h"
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
    std::vector<IAdditionalWindowActionHandler*> AdditionalActions;
};

class KitchenGameplayControlWindowScenario final : public ShopScenario {
public:
    using Services = LevelScenarioServices;
    explicit KitchenGameplayControlWindowScenario(const LevelScenarioServices& services);
    void Execute(const CustomObject&) override;

    // Rows for windows after a lost level.

    /// It offers another try. The player comes back to it from the shop for boosters.
    void AddRepeatWindow(WindowType window);
    /// Next he may try again, or has to leave.
    void AddGivingUp(WindowType window, WindowActionType actionType = WindowActionType::CloseWindow);
    /// It leads out of the level.
    void AddLeaving(WindowType window, SceneType scene);

protected:
    void InitializeActions() override;
    void CloseCurrentWindow() override;

private:
    void AddPauseActions();
    void AddLossActions();
    void AddWinActions();
    void AddBuyBoosterActions();
    void AddWaysToShops();

    void OnPause();
    void OnRestrictionClosed(const WindowActionArgs& args);
    /// Of the first one that has something to say; or Undefined.
    WindowType AfterLoss() const;
    void LeaveAfterLoss(const CustomObject& forRepeatWindow = {});
    void OnLoseLevel(const CustomObject& forRepeatWindow = {});

    void AddReturning(WindowType from, WindowActionType actionType);
    void OnBuyBoosterClosed();
    void OnBoosterWasBought();

    LevelScenarioServices _services;
    std::optional<WindowType> _afterBuyBooster; // the window that the shop for boosters returns to
};
