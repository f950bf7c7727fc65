#include "game/kitchen/visitors/visitor_restriction.h"

#include "game/kitchen/visitors/order_queue.h"
#include "game/kitchen/visitors/visitor_entity.h"

void VisitorKitchenRestrictionStrategy::VisitorsQueueHasEnded() {
    if (!ConditionFulfilled()) Fulfill();
}

void VisitorKitchenRestrictionStrategy::InvokeRestrictionCheat() {
    VisitorsQueueHasEnded();
    for (const Order& order : std::vector(_orders.Orders())) _orders.RemoveOrder(*order);
    _orders.ClearUndistributedOrders();
    for (const Visitor& visitor : std::vector(_visitors.Visitors())) visitor->ReleaseSlotImmediate();
}
