#include "game/kitchen/visitors/order.h"

#include "game/kitchen/dishes/dish_controller.h"

#include <algorithm>

void OrderModel::AddDish(OrderedDish dish) {
    if (!dish) return;
    _totalPrice += dish->PriceAmount;
    _slots.push_back(std::move(dish));
}

void OrderModel::RemoveDish(const OrderedDish& dish) {
    auto slot = std::find(_slots.begin(), _slots.end(), dish);
    if (!dish || slot == _slots.end()) return;
    RemoveDishOrderEventArgs removed{*this, dish, static_cast<int>(slot - _slots.begin())};
    *slot = nullptr;
    OnRemoveDishModel(removed);
}

std::vector<OrderedDish> OrderModel::GetDishes() const {
    std::vector<OrderedDish> dishes = _slots;
    std::erase(dishes, nullptr);
    return dishes;
}

void OrderController::SetOrderState(OrderStateCode state) {
    if (_state == state) return;
    _state = state;
    OnOrderStateChanged(*this);
}

OrderedDish OrderController::GetEqualDish(const IDishController& dish) const {
    if (_state != OrderStateCode::Active) return nullptr;
    std::vector<OrderedDish> dishes = GetDishes();
    auto equal = std::find_if(dishes.begin(), dishes.end(), [&](const OrderedDish& wanted) {
        return IsSameDish(wanted->DishModel->Ingredients, dish.Ingredients());
    });
    return equal == dishes.end() ? nullptr : *equal;
}

void OrderController::RemoveDish(const OrderedDish& dish) {
    if (!dish) return;
    _orderModel.RemoveDish(dish);
    if (DishCount() == 0) SetOrderState(OrderStateCode::Closed);
}
