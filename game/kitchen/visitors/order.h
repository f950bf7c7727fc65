// What one visitor wants: up to three dishes. Any dish that consists of the same ingredients will do.
//
// A served dish leaves a blank in the order, so the places of the others never change: events and pictures name a dish
// by its place.
#pragma once
#include "engine/base/events.h"
#include "game/kitchen/visitors/dish_order_model.h"
#include "game/names/kitchen_events.h"

class IDishController;
class OrderModel;

/// An order waits for its visitor, walks in with him, is served, and is over.
ENUM(OrderStateCode, New = 0, Distributed = 1, Active = 2, Closed = 3)

using OrderedDish = std::shared_ptr<const DishOrderModel>;

struct RemoveDishOrderEventArgs {
    const ::OrderModel& OrderModel;
    OrderedDish DishOrderModel;
    int Slot; // its place
};

class OrderModel {
public:
    Event<const RemoveDishOrderEventArgs&> OnRemoveDishModel;

    /// Of all dishes, served ones too.
    int TotalPrice() const { return _totalPrice; }
    void AddDish(OrderedDish dish);
    void RemoveDish(const OrderedDish& dish);
    /// Those that are still to be served.
    std::vector<OrderedDish> GetDishes() const;

private:
    int _totalPrice = 0;
    std::vector<OrderedDish> _slots; // null for a served one
};

class OrderController final : public Living {
public:
    /// Its state is another one.
    Event<OrderController&> OnOrderStateChanged;

    OrderStateCode OrderState() const { return _state; }
    void SetOrderState(OrderStateCode state);
    ::OrderModel& OrderModel() { return _orderModel; }
    const ::OrderModel& OrderModel() const { return _orderModel; }

    int DishCount() const { return static_cast<int>(GetDishes().size()); }
    int TotalPrice() const { return _orderModel.TotalPrice(); }
    std::vector<OrderedDish> GetDishes() const { return _orderModel.GetDishes(); }
    void AddDish(OrderedDish dish) { _orderModel.AddDish(std::move(dish)); }
    /// The first one for which this dish will do. None unless the visitor is waiting for it.
    OrderedDish GetEqualDish(const IDishController& dish) const;
    /// The last one closes the order.
    void RemoveDish(const OrderedDish& dish);

private:
    ::OrderModel _orderModel;
    OrderStateCode _state = OrderStateCode::New;
};

using Order = std::shared_ptr<OrderController>;
