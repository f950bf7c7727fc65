// Which window follows which over the road. While a chest waits to be opened, nothing else can be done.
#pragma once
#include "game/ui/shops/shop_scenario.h"

class AltLevelSceneController;
class AlternativeLevelAnalyticsEventSender;
class AlternativeLevelProgressApplicator;
class Database;
class IAnimatedCounterViewComposite;
class IKitchenCoreModelsInformer;
class IKitchenResourcesStateProvider;
class ILoadScreenPresenter;
class IShopRewardsAdapterComposite;
class IUIManagerProxy;

struct RoadScenarioServices {
    IWindowControllerProvider& WindowControllers;
    IShopInitializationStateProvider& Shop;
    IKitchenCoreModelsInformer& Levels;
    AltLevelSceneController& Path;
    IKitchenResourcesStateProvider& KitchenFiles;
    ILoadScreenPresenter& LoadScreenPresenter;
    AlternativeLevelProgressApplicator& Progress;
    AlternativeLevelAnalyticsEventSender& Analytics;
    IShopRewardsAdapterComposite& Rewards;
    IAnimatedCounterViewComposite& Counters;
    IUIManagerProxy& UIManager;
    Database& Save;
    std::vector<IAdditionalWindowActionHandler*> AdditionalActions; // of features whose icons stand here, too
};

class AlternativeLevelsMainSceneUIScenario final : public ShopScenario {
public:
    using Services = RoadScenarioServices;
    explicit AlternativeLevelsMainSceneUIScenario(const RoadScenarioServices& services)
        : ShopScenario(WindowScenarioType::AlternativeLevelsMain, services.WindowControllers, services.Shop,
                       AnalyticsEventType::OpenGemsShopFromTopBarCore),
          _services(services) {}
    void Execute(const CustomObject&) override;

protected:
    void InitializeActions() override;

private:
    /// All but the chest.
    void DefaultInitializeActions();
    void AddMainWindowActions();
    void AddCardActions();
    void AddLivesActions();
    void FinishShowReward(const CustomObject& rewards);
    void OnOpenOtherWindow(const CustomObject& window);
    void TryOpenSelectLevelWindow();

    RoadScenarioServices _services;
};
