#include "game/kitchen/visitors/order_generation.h"

#include "game/content/config/what_is_played.h"
#include "game/frame/basics/weighted_choice.h"
#include "game/frame/log/logger.h"
#include "game/kitchen/visitors/available_dishes.h"
#include "game/level/boosters/booster_parameters.h"
#include "game/level/data_module.h"
#include "game/level/level_parameters.h"

#include <algorithm>

namespace {

constexpr int MaxDishesPerOrder = ILevelParametersProvider::MaxDishesPerOrder;

OrderedDish CloneOf(const DishOrderModel& dish) { return std::make_shared<const DishOrderModel>(dish); }

/// Until the budget is spent; the last one may cost more than is left. Equal dishes lie together.
std::vector<OrderedDish> CreateDishes(int budget, const std::vector<DishOrderModel>& available) {
    constexpr int MaxDishInOrderQueue = 300;
    std::vector<std::pair<const DishOrderModel*, float>> weights;
    weights.reserve(available.size());
    for (const DishOrderModel& dish : available) weights.emplace_back(&dish, dish.Weight);
    GeneratorWeightCoefficient<const DishOrderModel*> generator(weights);

    OrderedMap<const DishOrderModel*, int> amounts;
    for (int count = 0; count < MaxDishInOrderQueue && budget > 0; count++) {
        const DishOrderModel* dish = generator.GenerateItem();
        if (!dish) break;
        amounts[dish]++;
        budget -= dish->ExpectedPriceAmount;
    }

    std::vector<OrderedDish> pool;
    for (const auto& [dish, amount] : amounts) {
        Logger::LogInfo(NamesOf(dish->DishModel->Ingredients, " ") + " " + std::to_string(amount));
        for (int i = 0; i < amount; i++) pool.push_back(CloneOf(*dish));
    }
    return pool;
}

/// Everybody gets one dish, whichever it is. The others follow one after the other, so that whoever orders several is
/// likely to want the same. What nobody has room for is left.
void DealOut(std::vector<OrderedDish> pool, const std::vector<Order>& orders) {
    for (const Order& order : orders) {
        auto dish = pool.begin() + Random::Shared().Below(static_cast<int>(pool.size()));
        order->AddDish(*dish);
        pool.erase(dish);
    }
    std::vector<Order> withRoom = orders;
    for (const OrderedDish& dish : pool) {
        if (withRoom.empty()) return;
        Order& order = Random::Shared().Pick(withRoom);
        order->AddDish(dish);
        if (order->DishCount() >= MaxDishesPerOrder) withRoom.erase(withRoom.begin() + (&order - withRoom.data()));
    }
}

const DishOrderModel* GetSameDish(const IngredientList& recipe, const std::vector<DishOrderModel>& available) {
    auto found = std::find_if(available.begin(), available.end(), [&](const DishOrderModel& dish) {
        return IsSameDish(dish.DishModel->Ingredients, recipe);
    });
    return found == available.end() ? nullptr : &*found;
}

} // namespace

/// Without what cannot be cooked yet.
std::vector<Order> OrderGenerationStrategy::GetFixedOrders(const std::vector<DishOrderModel>& available) const {
    std::vector<Order> orders;
    const KitchenLevelModel* level = _informer.CurrentLevelModel();
    if (!level) return orders;
    for (const FixedOrderModel& fixed : level->OrderSet) {
        auto order = std::make_shared<OrderController>();
        for (const IngredientList& recipe : fixed.OrderItemsRecipe)
            if (const DishOrderModel* dish = GetSameDish(recipe, available);
                dish && order->DishCount() < MaxDishesPerOrder)
                order->AddDish(CloneOf(*dish));
        if (order->DishCount() > 0) orders.push_back(std::move(order));
    }
    return orders;
}

std::vector<Order> OrderGenerationStrategy::GetOrderQueue() {
    std::vector<DishOrderModel> available = _dishes.GetAvailableForOrderDishes();
    std::vector<Order> orders = GetFixedOrders(available);
    const KitchenLevelModel* level = _informer.CurrentLevelModel();
    if (!level || level->DontGenerateAdditionalCustomersOnStart) return orders;

    const ILevelParametersProvider& parameters = _informer.LevelParametersProvider();
    int money = parameters.GetTargetMoneyCount();
    for (const Order& fixed : orders) money -= fixed->TotalPrice();
    std::vector<OrderedDish> pool = CreateDishes(money, available);
    auto dishes = static_cast<int>(pool.size());
    // Somebody must want them, however many orders a designer has fixed: else the money of the level cannot be earned.
    int fewest = std::min(dishes, 1);
    int count = std::clamp(parameters.GetOrdersCount(dishes) - static_cast<int>(orders.size()), fewest, dishes);

    std::vector<Order> generated;
    generated.reserve(static_cast<size_t>(count));
    while (count-- > 0) generated.push_back(std::make_shared<OrderController>());
    DealOut(std::move(pool), generated);
    AddExtraOrders(generated);
    orders.insert(orders.end(), generated.begin(), generated.end());
    return orders;
}

/// They want what the most demanding ones want.
void OrderGenerationStrategy::AddExtraOrders(std::vector<Order>& orders) const {
    int most = 0;
    for (const Order& order : orders) most = std::max(most, order->DishCount());
    std::vector<Order> models = orders;
    std::erase_if(models, [&](const Order& order) { return order->DishCount() < most; });
    if (models.empty()) return;
    for (int i = 0; i < _dataModule.GetKitchenLevelBoosterParametersModel().ExtraVisitors; i++) {
        auto extra = std::make_shared<OrderController>();
        for (const OrderedDish& dish : Random::Shared().Pick(models)->GetDishes()) extra->AddDish(CloneOf(*dish));
        orders.push_back(std::move(extra));
    }
}

std::vector<Order> OrderGenerationStrategy::GetAdditionalOrders() {
    std::vector<Order> additional;
    auto wanted = static_cast<size_t>(std::max(_boosterParameters.AdditionalOrdersCount(), 0));
    while (additional.size() < wanted) {
        std::vector<Order> queue = GetOrderQueue();
        if (queue.empty()) break;
        queue.resize(std::min(queue.size(), wanted - additional.size()));
        additional.insert(additional.end(), queue.begin(), queue.end());
    }
    return additional;
}
