/*
 * Keeps one view per ingredient and, from the recipe node a dish has reached, switches on the
 * views of what may come next. Views must be registered before help is shown, as an ingredient
 * without one is passed over silently.
 */
#include "game/kitchen/dishes/helper_controller.h"

#include "engine/base/text.h"
#include "game/kitchen/dishes/dish_controller.h"

#include <stdexcept>

void HelperViewsProvider::RegisterHelperView(IHelperView& helperView) {
    if (!_views.emplace(helperView.GetIngredient(), &helperView).second)
        throw std::logic_error(Format("two bowls want to show where {0} is", helperView.GetIngredient()));
}

IHelperView* HelperViewsProvider::GetHelperView(KitchenIngredient ingredient) const {
    auto found = _views.find(ingredient);
    return found == _views.end() ? nullptr : found->second.Get();
}

void HelperController::ShowHelp(const IDishController& dish) {
    for (KitchenIngredient ingredient : dish.Ingredients())
        if (IHelperView* view = _helperViewsProvider.GetHelperView(ingredient)) view->Deactivate();

    const DishModel& model = dish.DishModel();
    // The views of what is already in the dish are off by now, so a dish without a recipe or node
    // ends with no new hint.
    if (!model.CurrentRecipeNode || !model.Recipe) return;
    for (const ConnectionData& port : model.CurrentRecipeNode->OutputConnections)
        for (const std::string& guid : port.Connections) {
            // A connection may lead to a node that is not among these ingredients; it gets no
            // hint.
            const auto* part = FindNode(model.Recipe->SubRecipesIngredients, guid);
            IHelperView* view = part ? _helperViewsProvider.GetHelperView(part->Ingredient) : nullptr;
            if (view) view->Activate();
        }
}
