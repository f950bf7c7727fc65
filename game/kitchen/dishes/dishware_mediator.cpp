/*
 * Lets the appliances exchange dishes and repeats commands for each composite. A composite's event
 * brings the sending slot along; its dish is offered to the composites in turn, and the sender
 * gives it up only after one has accepted. The list of composites is read from the provider on
 * each call, so nothing here has to be kept up to date.
 */
#include "game/kitchen/dishes/dishware_mediator.h"

#include "game/frame/log/logger.h"
#include "game/kitchen/dishes/dishware_event_observer.h"

#include <algorithm>

// Composites that the provider does not have yet are left out, so the controllers must exist
// before this call.
void KitchenDishwareMediator::SubscribeOnControllersEvent() {
    for (const auto& composite : _controllersProvider.CompositeControllers()) {
        composite->OnDishwareCompositeEvent().Subscribe(this, &KitchenDishwareMediator::OnDishwareCompositeEvent);
        for (const auto& slot : composite->DishwareControllers()) _eventObserver.AddDishwareController(*slot);
    }
}

bool KitchenDishwareMediator::Offer(IDishwareController& sender, bool isPortion) const {
    const auto& composites = _controllersProvider.CompositeControllers();
    // Stops at the first composite that accepts, so a dish is not handed out twice, and the
    // provider's order decides who comes first.
    return std::any_of(composites.begin(), composites.end(), [&](const auto& composite) {
        return isPortion ? composite->TrySetPortionToDish(sender) : composite->TrySetDish(sender);
    });
}

void KitchenDishwareMediator::OnDishwareCompositeEvent(KitchenEvent kitchenEvent, IDishwareController& sender) {
    // Who adds an ingredient to a dish of his own has made the sender let go of it already.
    Dish offered = sender.CurrentDish();
    switch (kitchenEvent) {
    case KitchenEvent::CookingEndSpecial:
        // The comparison keeps the sender from giving away a dish that has meanwhile taken the
        // place of the offered one.
        if (Offer(sender, false) && sender.CurrentDish() == offered) sender.GiveAwayDish();
        break;
    // The result is not used: the sender's dish is left as the receiver has made it.
    case KitchenEvent::PortionGive: Offer(sender, true); break;
    case KitchenEvent::CloneGive:
        // Offered as a portion, but the sender then gives up a clone instead of its dish in the
        // usual way.
        if (Offer(sender, true) && sender.CurrentDish() == offered) sender.GiveClone();
        break;
    default: break;
    }
}

void KitchenDishwareMediator::OnRestoreLose(LoseCondition loseCondition) {
    if (loseCondition != LoseCondition::SpoiledDish) return;
    for (const auto& composite : _controllersProvider.CompositeControllers()) composite->RestoreSpoiledDish();
}
void KitchenDishwareMediator::StopCooking() {
    for (const auto& composite : _controllersProvider.CompositeControllers()) composite->StopCooking();
}
void KitchenDishwareMediator::UseNonstickCoating() {
    for (const auto& composite : _controllersProvider.CompositeControllers()) composite->UseNonstickCoating();
}
void KitchenDishwareMediator::UseImmediateCook() {
    for (const auto& composite : _controllersProvider.CompositeControllers()) composite->UseImmediateCook();
}
void KitchenDishwareMediator::Initialize() {
    for (const auto& composite : _controllersProvider.CompositeControllers()) {
        try {
            composite->Initialize();
        } catch (const std::exception&) { // the others can still be used
            Logger::LogException(std::current_exception(), NameOf(composite->Dishware()));
        }
    }
}
