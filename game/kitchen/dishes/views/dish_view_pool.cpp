/*
 * Stores idle dish views and finds them again by ingredient. InitPool fills the store ahead of
 * need; GetObject takes a matching idle view or has a new one built. A view built here gets its
 * key and a subscription that puts it back among the idle ones when it announces its return.
 */
#include "game/kitchen/dishes/views/dish_view_pool.h"

#include "game/content/loading/restaurant_resources.h"
#include "game/frame/time/pauseable.h"
#include "game/kitchen/dishes/views/dish_view.h"
#include "game/kitchen/visitors/available_dishes.h"

DishView* DishViewFactory::CreateView(KitchenIngredient key) {
    auto* view = _restaurantResourcesProvider.CreateFromPrefab<DishView>(key);
    // Done once, at creation: a view taken from the idle ones is not registered again.
    if (view)
        for (IPauseable* part : view->GetPauseableObjects()) _pauseableClientsController.AddClient(part);
    return view;
}

void DishViewPool::InitPool() {
    constexpr int NumberOfEach = 5;
    _idle.Clear();
    for (const DishOrderModel& order : _availableForOrderDishesProvider.GetAvailableForOrderDishes()) {
        if (!order.DishModel || !order.DishModel->CurrentRecipeNode) continue;
        KitchenIngredient key = order.DishModel->CurrentRecipeNode->Ingredient;
        // Two dishes with the same ingredient share one set: 5 views, not 10.
        if (_idle.Has([&](const DishView& view) { return view.Key() == key; })) continue;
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
    DishView* idle = _idle.Take([&](const DishView& view) { return view.Key() == kitchenIngredient; });
    return idle ? idle : CreateView(kitchenIngredient);
}

void DishViewPool::ReturnToPool(DishView& view) { _idle.Add(view); }
