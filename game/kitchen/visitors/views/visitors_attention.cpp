#include "game/kitchen/visitors/views/visitors_attention.h"

#include "game/kitchen/dishes/dishware_mediator.h"

void VisitorsAttention::Add(SkeletonVisitorAnimationStateMachine& figure) {
    if (_figures.empty())
        for (const auto& appliance : _appliances.CompositeControllers())
            appliance->OnDishwareCompositeEvent().Subscribe(this, &VisitorsAttention::OnKitchenEvent);
    _figures.emplace_back(&figure);
}

void VisitorsAttention::OnKitchenEvent(KitchenEvent kitchenEvent, IDishwareController& slot) {
    bool isSeen = kitchenEvent == KitchenEvent::CookingStart || kitchenEvent == KitchenEvent::SpoilingStart ||
                  kitchenEvent == KitchenEvent::DishSpoiled || kitchenEvent == KitchenEvent::IngredientMergeSuccess;
    if (!isSeen || !slot.CurrentDish()) return;
    for (const auto& figure : _figures)
        if (figure && figure->IsActive()) figure->LookAt(slot.CurrentDish()->DishPosition());
}
