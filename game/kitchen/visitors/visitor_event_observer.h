// What visitors do has consequences for the level: they pay and tip, quick serving makes a chain, the goal comes
// nearer, and whoever loses his patience may lose the level.
#pragma once
#include "engine/base/life.h"
#include "game/names/kitchen_events.h"

class IComboController;
class IKitchenLoseConditionStrategy;
class IKitchenWinConditionStrategy;
class IMoneyControllerProvider;
class ITipsController;
class ITutorialFacade;
class IVisitorStatisticProvider;
class VisitorEntity;

class VisitorEventObserver final : public Living {
public:
    struct Services {
        IMoneyControllerProvider& MoneyControllerProvider;
        ITipsController& TipsController;
        IComboController& ComboController;
        IKitchenWinConditionStrategy& WinConditionStrategy;
        IKitchenLoseConditionStrategy& LoseConditionStrategy;
        ITutorialFacade& TutorialFacade;
        IVisitorStatisticProvider& VisitorStatisticProvider;
    };
    explicit VisitorEventObserver(Services services) : _services(services) {}
    /// From now on, until his order is complete.
    void AddVisitor(VisitorEntity& visitor);

private:
    void OnVisitorEvent(KitchenEvent kitchenEvent, VisitorEntity& visitor);
    void OnReceiveDish(VisitorEntity& visitor);
    void OnOrderComplete(VisitorEntity& visitor);
    void OnPatienceOff(VisitorEntity& visitor);
    void CountForTutorials();

    Services _services;
    int _visitorsCount = 0; // everybody who has come, and everybody who has left unserved
};
