// What happens when a level is won. Money, result and the next level are saved together or not at all, so a game that
// dies in this moment neither loses the reward nor pays it twice.
#pragma once
#include "engine/base/life.h"
#include "engine/inject/hooks.h"
#include "game/level/level_result.h"
#include "game/level/win_listener.h"

class Database;
class IKitchenDishwareMediator;
class IKitchenWinConditionStrategy;
class ILevelResultLogger;
class IMoneyCountProvider;
class INotificationEventObserver;
class IOrderControllerStorage;
class IPauseAvailableProvider;
class IShopRewardsAdapterComposite;
class ITutorialsProgressProvider;
class IUIManager;
class IUpgradeShopNewDishwareInformer;
class IVisitorEntityStorage;

class KitchenWinConditionStrategyEventObserver final : public IInitializable, public Living {
public:
    struct Services {
        IKitchenWinConditionStrategy& WinCondition;
        IPauseAvailableProvider& PauseAvailable;
        ILevelResultLogger& ResultLogger;
        IOrderControllerStorage& Orders;
        IVisitorEntityStorage& Visitors;
        IKitchenDishwareMediator& Dishware;
        ITutorialsProgressProvider& TutorialsProgress;
        IKitchenCoreModelsInformer& Informer;
        IMoneyCountProvider& Money;
        IUserCurrencyProvider& Currencies;
        ILevelResultProvider& LevelResult;
        IUIManager& UIManager;
        INotificationEventObserver& Notifications;
        SharedSceneParametersModel& SharedSceneParameters;
        IUpgradeShopNewDishwareInformer& NewDishware;
        IShopRewardsAdapterComposite& ShopRewards;
        Database& Save;
    };
    KitchenWinConditionStrategyEventObserver(Services services, std::vector<IKitchenWinEventListener*> listeners)
        : _services(services), _listeners(std::move(listeners)) {}
    void Initialize() override;

private:
    void OnWin();
    LevelRewards Rewards() const;
    void Reward();
    void RewardChallenge();

    Services _services;
    std::vector<IKitchenWinEventListener*> _listeners;
};
