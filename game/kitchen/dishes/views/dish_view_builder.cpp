/*
 * Readies dish views from a pool for two uses. On the kitchen floor a view reports its ingredient
 * changes to the sound player. For an order it is silenced, fitted to its parent, given a plate to
 * stand on and shown with its ingredients, then wrapped in a controller.
 */
#include "game/kitchen/dishes/views/dish_view_builder.h"

#include "game/kitchen/dishes/views/dish_view_animation.h"

DishView* DishViewBuilder::GetDishView(const DishModel& dishModel) {
    const BaseIngredientNodeData* node = dishModel.CurrentRecipeNode;
    // Such a dish leaves before the pool is asked, so no view is taken or made for it.
    if (!node || node->Ingredient == KitchenIngredient::NOTHING) return nullptr;
    DishView* view = _pool.GetObject(node->Ingredient);
    if (!view) return nullptr;
    view->CurrentIngredientChanged.SubscribeKeyed(this, &DishViewBuilder::OnCurrentIngredientChanged);
    view->Initialize(_gradeProvider);
    return view;
}

Dish DishViewUIBuilder::CreateDishOrderController(const DishModel& dishModel, SceneObject& parent) {
    DishView* view = _pool.GetObject(dishModel.CurrentRecipeNode ? dishModel.CurrentRecipeNode->Ingredient
                                                                 : KitchenIngredient::NOTHING);
    std::shared_ptr<IDishViewAnimationHolder> animation;
    if (view) {
        view->CurrentIngredientChanged.Clear(); // an order makes no sounds
        view->Object().SetParent(&parent, KeepPlace::Nothing);
        view->Object().SetLocalScale(1);
        view->Initialize(_gradeProvider);
        view->SetPositionNumber(1);
        std::vector<KitchenDishware> plates = view->PossibleDishware();
        if (!plates.empty()) {
            // One plate is kept per kind of dishware. Map entries do not move, so the reference
            // stays valid when other kinds are added.
            const PlateOfOrder& plate = _plates.try_emplace(plates.front(), plates.front()).first->second;
            view->SetDishwareViewAdapter(_adapterFactory.Create(nullptr, plate));
        }
        view->ShowAsOrder(dishModel.Ingredients, true);
        animation = _animationHolderFactory.Create(*view, &parent);
    }
    return std::make_shared<DishController>(dishModel, view, std::move(animation), _kitchenSoundPlayer);
}
