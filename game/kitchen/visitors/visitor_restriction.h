// Ends a level after so many visitors: when the last one has left.
#pragma once
#include "game/level/restrictions.h"

class IOrderControllerStorage;
class IVisitorEntityStorage;

class VisitorKitchenRestrictionStrategy final : public BaseKitchenRestrictionStrategy {
public:
    VisitorKitchenRestrictionStrategy(IVisitorEntityStorage& visitors, IOrderControllerStorage& orders)
        : _visitors(visitors), _orders(orders) {}
    RestrictionType Type() const override { return RestrictionType::Visitor; }
    void VisitorsQueueHasEnded() override;
    void AllOrdersDistributed() override { OnRestrictionAlmostFulfilled()(); }
    void InvokeRestrictionCheat() override;

private:
    IVisitorEntityStorage& _visitors;
    IOrderControllerStorage& _orders;
};
