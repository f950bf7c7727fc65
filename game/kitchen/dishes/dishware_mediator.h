// Carries dishes from one appliance to the next, and hands on what concerns all of them.
#pragma once
#include "game/kitchen/dishes/dishware_composite.h"
#include "game/names/level_types.h"

// Declares the link between the appliances. Events of a composite come to the mediator, which
// looks for a taker among all composites, while events of single slots go straight to the
// observer. SubscribeOnControllersEvent sets up both ways and has to run before either is of use.
class DishwareControllerEventObserver;

class IKitchenDishwareMediator {
public:
    virtual ~IKitchenDishwareMediator() = default;
    /// The player may go on after a lost level.
    virtual void OnRestoreLose(LoseCondition loseCondition) = 0;
    virtual void StopCooking() = 0;
    virtual void UseNonstickCoating() = 0;
    virtual void UseImmediateCook() = 0;
    virtual void Initialize() = 0;
    virtual void SubscribeOnControllersEvent() = 0;
};

class KitchenDishwareMediator final : public IKitchenDishwareMediator, public Living {
public:
    KitchenDishwareMediator(IDishwareControllersProvider& controllersProvider,
                            DishwareControllerEventObserver& eventObserver)
        : _controllersProvider(controllersProvider), _eventObserver(eventObserver) {}
    void OnRestoreLose(LoseCondition loseCondition) override;
    void StopCooking() override;
    void UseNonstickCoating() override;
    void UseImmediateCook() override;
    void Initialize() override;
    void SubscribeOnControllersEvent() override;

private:
    void OnDishwareCompositeEvent(KitchenEvent kitchenEvent, IDishwareController& sender);
    // Whether some composite has taken the whole dish or, with isPortion, a portion of it. The
    // sender is not emptied here.
    bool Offer(IDishwareController& sender, bool isPortion) const;

    // Held by reference, like the observer, so both must outlive the mediator.
    IDishwareControllersProvider& _controllersProvider;
    DishwareControllerEventObserver& _eventObserver;
};
