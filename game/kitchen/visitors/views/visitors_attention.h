// Whoever waits looks at what happens in the kitchen.
#pragma once
#include "game/kitchen/visitors/views/visitor_figure.h"
#include "game/names/kitchen_events.h"

class IDishwareController;
class IDishwareControllersProvider;

class VisitorsAttention final : public Living {
public:
    explicit VisitorsAttention(IDishwareControllersProvider& appliances) : _appliances(appliances) {}
    void Add(SkeletonVisitorAnimationStateMachine& figure);

private:
    void OnKitchenEvent(KitchenEvent kitchenEvent, IDishwareController& slot);

    IDishwareControllersProvider& _appliances;
    std::vector<Ref<SkeletonVisitorAnimationStateMachine>> _figures;
};
