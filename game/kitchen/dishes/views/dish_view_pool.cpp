#include "game/kitchen/dishes/views/dish_view_pool.h"

#include "game/content/loading/restaurant_resources.h"
#include "game/frame/time/pauseable.h"
#include "game/frame/views/pools.h"
#include "game/kitchen/dishes/views/dish_view.h"
#include "game/kitchen/visitors/available_dishes.h"

#include <algorithm>

DishView* DishViewFactory::CreateView(KitchenIngredient key) {
    auto* view = _restaurantResourcesProvider.CreateFromPrefab<DishView>(key);
    if (view)
        for (IPauseable* part : view->GetPauseableObjects()) _pauseableClientsController.AddClient(part);
    return view;
}

void DishViewPool::InitPool() {
    constexpr int NumberOfEach = 5;
    _dishPool.clear();
    for (const DishOrderModel& order : _availableForOrderDishesProvider.GetAvailableForOrderDishes()) {
        if (!order.DishModel || !order.DishModel->CurrentRecipeNode) continue;
        KitchenIngredient key = order.DishModel->CurrentRecipeNode->Ingredient;
        if (std::any_of(_dishPool.begin(), _dishPool.end(), [&](const auto& view) { return view->Key() == key; }))
            continue;
        for (int i = 0; i < NumberOfEach; i++)
            if (DishView* view = CreateView(key)) {
                view->Object().SetActive(false);
                ReturnToPool(*view);
            }
    }
}

DishView* DishViewPool::CreateView(KitchenIngredient key) {
    DishView* view = _factory.CreateView(key);
    if (!view) return nullptr;
    view->SetKey(key);
    view->ReturnToPool().SubscribeKeyed(this, &DishViewPool::ReturnToPool);
    return view;
}

DishView* DishViewPool::GetObject(KitchenIngredient kitchenIngredient) {
    auto idle = std::find_if(_dishPool.begin(), _dishPool.end(),
                             [&](const auto& view) { return view && view->Key() == kitchenIngredient; });
    if (idle == _dishPool.end()) return CreateView(kitchenIngredient);
    DishView* view = idle->Get();
    _dishPool.erase(idle);
    view->Object().SetParent(nullptr);
    return view;
}

void DishViewPool::ReturnToPool(DishView& view) {
    if (!_parent) _parent = &_parentFabric.CreateParent<DishView>();
    _dishPool.emplace_back(&view);
    view.Object().SetParent(_parent.Get());
}
