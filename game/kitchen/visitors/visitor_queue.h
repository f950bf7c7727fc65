// Visitors come one after the other, in the rhythm of the level, for as long as there are orders. While all places are
// taken the next one waits until somebody leaves.
#pragma once
#include "game/frame/time/custom_timer.h"
#include "game/kitchen/visitors/visitor_entity.h"

class ICustomTimerBuilder;
class IFreezeBoosterObserver;
class IKitchenRestrictionStrategy;
class IKitchenRestrictionStrategyProvider;
class IOrderControllerStorage;
class IOrderQueueController;
class ITutorialFacade;
class IVisitorSlotEntityProvider;
class VisitorEntityCreator;

ENUM(VisitorQueueEvent, LastVisitorLeave = 1, VisitorsQueueHasEnded = 2, AllOrdersDistributed = 3, VisitorSpawn = 4)

class IVisitorQueueController {
public:
    virtual ~IVisitorQueueController() = default;
    virtual Event<VisitorQueueEvent>& QueueEvent() = 0;
    virtual void Initialize() = 0;
    /// Lets visitors come. With the check, not if a lesson wants to call them itself.
    virtual void ActivateQueue(bool needCheckImmediate) = 0;
    /// Whoever was about to come stays away. A place that becomes free still brings somebody.
    virtual void StopSpawnVisitors() = 0;
    /// For lessons: somebody who sets out at once; null when there is no place or no order.
    virtual Visitor ImmediateVisitorSpawn() = 0;
    /// Tells whether everybody has gone for good. `forPause`: the queue itself does not count as ended.
    virtual void CheckQueueForLastVisitor(bool forPause) = 0;
    /// The level goes on.
    virtual void OnRestoreRestriction() = 0;
};

class VisitorQueueController final : public IVisitorQueueController, public Living {
public:
    struct Services {
        IVisitorEntityStorage& Storage;
        ICustomTimerBuilder& TimerBuilder;
        const VisitorLevelModel& Level;
        IFreezeBoosterObserver& FreezeBooster;
        IVisitorSlotEntityProvider& Slots;
        IVisitorMovementParametersProvider& Movement;
        IVisitorSpawnPositions& SpawnPositions;
        VisitorEntityCreator& Creator;
        ITutorialFacade& TutorialFacade;
        IOrderControllerStorage& Orders;
    };
    explicit VisitorQueueController(Services services);
    Event<VisitorQueueEvent>& QueueEvent() override { return _queueEvent; }
    void Initialize() override;
    void ActivateQueue(bool needCheckImmediate) override;
    void StopSpawnVisitors() override { _timer->Stop(); }
    Visitor ImmediateVisitorSpawn() override;
    void CheckQueueForLastVisitor(bool forPause) override;
    void OnRestoreRestriction() override;

private:
    enum class Arrival { First, Usual, TakesOver };

    VisitorSlotEntity* NextSlot();
    Order GetNextOrder();
    Visitor CreateVisitor(VisitorSlotEntity& slot, Arrival arrival, VisitorMovementParameters& way);
    void SendVisitor(VisitorSlotEntity& slot, Arrival arrival);
    void GoOnWithNextSlot();
    void SendVisitorLater(VisitorSlotEntity& slot);
    void WaitForSlot();
    void OnSlotBecomeFree();
    void OnFreezeBooster(bool isFreezing);

    Services _services;
    std::shared_ptr<ICustomTimer> _timer;
    bool _waitFreeSlot = false;  // the next one comes when somebody leaves
    bool _queueHasEnded = false; // there was no order for the next one
    bool _endIsTold = false;     // and everybody has left
    bool _afterFreeze = false;   // the same, since a booster has interrupted the queue
    Event<VisitorQueueEvent> _queueEvent;
};

/// Tells the limit of the level how the queue goes. A level that ends after a time never runs out of visitors.
class IVisitorQueueControllerEventObserver {
public:
    virtual ~IVisitorQueueControllerEventObserver() = default;
    virtual void Initialize() = 0;
};

class VisitorQueueControllerEventObserver final : public IVisitorQueueControllerEventObserver, public Living {
public:
    VisitorQueueControllerEventObserver(IVisitorQueueController& queue, IKitchenRestrictionStrategyProvider& provider,
                                        IOrderQueueController& orderQueue)
        : _queue(queue), _restrictionStrategyProvider(provider), _orderQueue(orderQueue) {}
    void Initialize() override;

private:
    void OnQueueEvent(VisitorQueueEvent queueEvent);

    IVisitorQueueController& _queue;
    IKitchenRestrictionStrategyProvider& _restrictionStrategyProvider;
    IOrderQueueController& _orderQueue;
    IKitchenRestrictionStrategy* _restriction = nullptr;
};
