#include "game/kitchen/visitors/visitor_queue.h"

#include "game/frame/time/timer_builders.h"
#include "game/kitchen/visitors/order_queue.h"
#include "game/kitchen/visitors/visitor_creator.h"
#include "game/kitchen/visitors/visitor_slots.h"
#include "game/level/boosters/freeze_booster.h"
#include "game/level/restrictions.h"
#include "game/tutorials/tutorial_facade.h"

VisitorQueueController::VisitorQueueController(Services services)
    : _services(services), _timer(services.TimerBuilder.Create()) {}

void VisitorQueueController::Initialize() {
    _services.FreezeBooster.OnFreezeBooster().SubscribeKeyed(this, &VisitorQueueController::OnFreezeBooster);
    _services.Slots.OnSlotBecomeFree().SubscribeKeyed(this, &VisitorQueueController::OnSlotBecomeFree);
}

void VisitorQueueController::ActivateQueue(bool needCheckImmediate) {
    _queueHasEnded = _endIsTold = false;
    if (_afterFreeze) return;
    if (needCheckImmediate && _services.Level.ActivateQueueFromTutorial &&
        _services.TutorialFacade.CheckTutorial(TutorialStartEventType::StartLevel))
        return;
    VisitorSlotEntity* slot = NextSlot();
    if (!slot) return WaitForSlot();
    SendVisitor(*slot, Arrival::First);
    GoOnWithNextSlot();
}

VisitorSlotEntity* VisitorQueueController::NextSlot() {
    return _services.Slots.HasNextSlot() ? _services.Slots.GetNextSlot() : nullptr;
}

/// Null at the end of the queue.
Order VisitorQueueController::GetNextOrder() {
    if (_services.Orders.TotalUndistributedOrders() == 0) {
        _queueHasEnded = true;
        CheckQueueForLastVisitor(false); // maybe the last one has left already
        return nullptr;
    }
    _queueHasEnded = _endIsTold = false;
    Order order = _services.Orders.GetAndRemoveFirstUndistributedOrder();
    if (_services.Orders.TotalUndistributedOrders() == 0) _queueEvent(VisitorQueueEvent::AllOrdersDistributed);
    return order;
}

Visitor VisitorQueueController::CreateVisitor(VisitorSlotEntity& slot, Arrival arrival,
                                              VisitorMovementParameters& way) {
    Order order = GetNextOrder();
    if (!order) return nullptr;
    way = _services.Movement.GetMovementParameters(_services.SpawnPositions.GetSpawnPositions(), slot,
                                                   arrival == Arrival::First, arrival == Arrival::TakesOver);
    Visitor visitor = _services.Creator.CreateVisitor(order, way.SpawnPoint->Position());
    _queueEvent(VisitorQueueEvent::VisitorSpawn);
    return visitor;
}

void VisitorQueueController::SendVisitor(VisitorSlotEntity& slot, Arrival arrival) {
    VisitorMovementParameters way;
    if (Visitor visitor = CreateVisitor(slot, arrival, way)) visitor->GoToSlot(way, *this);
}

Visitor VisitorQueueController::ImmediateVisitorSpawn() {
    VisitorSlotEntity* slot = NextSlot();
    VisitorMovementParameters way;
    Visitor visitor = slot ? CreateVisitor(*slot, Arrival::Usual, way) : nullptr;
    if (visitor) visitor->GoToSlotImmediate(way, *this);
    return visitor;
}

void VisitorQueueController::GoOnWithNextSlot() {
    VisitorSlotEntity* slot = NextSlot();
    if (slot)
        SendVisitorLater(*slot);
    else
        _waitFreeSlot = true;
}

void VisitorQueueController::SendVisitorLater(VisitorSlotEntity& slot) {
    _timer->Run(_services.Movement.VisitorArrivalDelay(), [this, slot = &slot] {
        VisitorSlotEntity* free = slot->IsFree() ? slot : NextSlot(); // a lesson may have sent somebody there
        if (free) SendVisitor(*free, Arrival::Usual);
        GoOnWithNextSlot();
    });
}

/// Once more after a while; after that the next one comes when somebody leaves.
void VisitorQueueController::WaitForSlot() {
    if (_timer->IsRunning()) return;
    _timer->Run(_services.Movement.VisitorArrivalDelay(), [this] {
        VisitorSlotEntity* slot = NextSlot();
        if (slot) SendVisitor(*slot, Arrival::Usual);
        GoOnWithNextSlot();
    });
}

void VisitorQueueController::OnSlotBecomeFree() {
    if (_services.FreezeBooster.IsFreezeBoosterUsed() || !(_afterFreeze || _waitFreeSlot)) return;
    if (VisitorSlotEntity* slot = NextSlot()) {
        _waitFreeSlot = _afterFreeze = false;
        SendVisitor(*slot, Arrival::TakesOver);
    }
    WaitForSlot();
}

void VisitorQueueController::OnFreezeBooster(bool isFreezing) {
    if (!isFreezing) return OnSlotBecomeFree();
    StopSpawnVisitors();
    _afterFreeze = true;
}

void VisitorQueueController::CheckQueueForLastVisitor(bool forPause) {
    if (!_queueHasEnded || _endIsTold || !_services.Storage.Visitors().empty()) return;
    _endIsTold = !forPause;
    if (!forPause) _queueEvent(VisitorQueueEvent::VisitorsQueueHasEnded);
    _queueEvent(VisitorQueueEvent::LastVisitorLeave);
}

void VisitorQueueController::OnRestoreRestriction() {
    if (!_services.Slots.HasNextSlot()) _waitFreeSlot = true;
}

// ---- What follows from it

void VisitorQueueControllerEventObserver::Initialize() {
    _restriction = _restrictionStrategyProvider.Get();
    _queue.QueueEvent().SubscribeKeyed(this, &VisitorQueueControllerEventObserver::OnQueueEvent);
}

void VisitorQueueControllerEventObserver::OnQueueEvent(VisitorQueueEvent queueEvent) {
    if (!_restriction) return;
    if (queueEvent == VisitorQueueEvent::VisitorsQueueHasEnded) _restriction->VisitorsQueueHasEnded();
    if (queueEvent != VisitorQueueEvent::AllOrdersDistributed) return;
    _restriction->AllOrdersDistributed();
    if (_restriction->Type() == RestrictionType::Time) _orderQueue.CreateOrders();
}
