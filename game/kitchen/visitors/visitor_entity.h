// Somebody who waits at the counter.
#pragma once
#include "game/kitchen/dishes/dish_controller.h"

class IVisitorEntity {
public:
    virtual ~IVisitorEntity() = default;
    /// The patience that is left, from 1 down to 0.
    virtual float MoodValue() const = 0;
    /// A booster is just serving him.
    virtual bool IsBusyByBooster() const = 0;
    virtual bool CanReceiveDish(const IDishController& dish) const = 0;
    virtual void SetDishToOrder(const Dish& dish) = 0;
};

class IVisitorEntityStorage {
public:
    virtual ~IVisitorEntityStorage() = default;
    /// Those who are there, in the order in which they came.
    virtual std::vector<IVisitorEntity*> Visitors() const = 0;
};
