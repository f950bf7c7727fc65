#include "game/kitchen/visitors/order_queue.h"

#include "game/frame/log/logger.h"
#include "game/frame/time/time_provider.h"
#include "game/kitchen/visitors/order_generation.h"

// ---- Storage

void OrderControllerStorage::AddOrder(const Order& order) {
    _orders.push_back(order);
    _undistributedOrders.push_back(order);
    _onChangeTotalOrders(TotalOrders());
}

void OrderControllerStorage::RemoveOrder(const OrderController& order) {
    std::erase_if(_orders, [&](const Order& one) { return one.get() == &order; });
    _onChangeTotalOrders(TotalOrders());
}

Order OrderControllerStorage::GetAndRemoveFirstUndistributedOrder() {
    Order first = _undistributedOrders.front();
    _undistributedOrders.erase(_undistributedOrders.begin());
    return first;
}

// ---- Queue

void OrderQueueController::CreateOrders() { Add(_orderGeneration.GetOrderQueue()); }
void OrderQueueController::CreateAdditionalOrders() { Add(_orderGeneration.GetAdditionalOrders()); }

void OrderQueueController::Add(const std::vector<Order>& orders) {
    for (const Order& order : orders) {
        order->OnOrderStateChanged.Subscribe(this, &OrderQueueController::OnOrderStateChanged);
        _storage.AddOrder(order);
    }
}

void OrderQueueController::OnOrderStateChanged(OrderController& order) {
    if (order.OrderState() != OrderStateCode::Active) return;
    order.OnOrderStateChanged.Unsubscribe(this, &OrderQueueController::OnOrderStateChanged);
    _storage.RemoveOrder(order);
}

// ---- What designers read

void LoggedOrderQueueController::CreateOrders() {
    _inner.CreateOrders();
    _logger.Log(DishReport());
    std::string orders = OrderReport();
    Logger::LogInfo(orders);
    _logger.Log(orders);
}

std::string LoggedOrderQueueController::DishReport() const {
    OrderedMap<const DishModel*, std::vector<OrderedDish>> groups;
    for (const Order& order : _storage.Orders())
        for (const OrderedDish& dish : order->GetDishes()) groups[dish->DishModel.get()].push_back(dish);

    auto grades = [](const char* title, const IngredientGrades& table) {
        std::string text = title;
        for (const auto& [ingredient, grade] : table) text += Format("{0} (уровень {1}). ", ingredient, grade);
        return text + "\n";
    };
    std::string report = Format("======== Генерация {0} ==========\n", GeneralDate(TimeProvider::Now()));
    report += " ************ Recipe count ************** \n";
    for (const auto& [model, dishes] : groups) {
        const DishOrderModel& dish = *dishes.front();
        report += Format("Recipe {0} : {1} шт.\n", NamesOf(model->Ingredients, " - "), dishes.size());
        report += grades("Ингредиенты: \n", model->IngredientGrade);
        report += grades("Грейды готовки: ", model->CookedIngredientGrade);
        report += Format("Суммарный грейд блюда: {0}\n", dish.GradesAmount);
        report += Format("Вес данного блюда внутри своей группы: {0}\n", dish.WeightDishInGroup);
        report += Format("Вес группы: {0}\n", dish.WeightGroup);
        report += Format("Вес данного варианта блюда: {0}\n", dish.Weight);
        report += "-----------------------------------\n";
    }
    return report + " ************ Recipe count END ************ ";
}

std::string LoggedOrderQueueController::OrderReport() const {
    constexpr const char* Line = "=========================================\n";
    std::string report;
    int number = 1;
    for (const Order& order : _storage.Orders()) {
        report += Line + Format("Заказ № {0}\n", number++);
        int place = 1;
        for (const OrderedDish& dish : order->GetDishes())
            report += Format("Блюдо № {0}: {1}\n", place++, NamesOf(dish->DishModel->Ingredients, " - "));
        report += Line;
    }
    return report + "\n\n\n\n\n";
}
