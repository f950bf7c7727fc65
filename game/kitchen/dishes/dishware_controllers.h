// The appliances of a level.
#pragma once

// One interface makes the appliances' controllers, the other subscribes to the events that these
// raise.
class IDishwareControllersProvider {
public:
    virtual ~IDishwareControllersProvider() = default;
    virtual void CreateControllers() = 0;
};

class IKitchenDishwareMediator {
public:
    virtual ~IKitchenDishwareMediator() = default;
    virtual void SubscribeOnControllersEvent() = 0;
};
