#include "game/lessons/kitchen_lesson.h"

#include "engine/base/at_end.h"
#include "game/frame/time/update_manager.h"
#include "game/kitchen/dishes/dish_model.h"
#include "game/kitchen/dishes/dishware_composite.h"
#include "game/kitchen/dishes/views/dishware_view.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/level/level_result.h"
#include "game/ui/level_screens/kitchen_gameplay_window.h"

#include <algorithm>

static constexpr float TooLong = 20; // for what does not come: the lesson goes on without it

void KitchenLesson::PauseLevel() { _services.Clock.SetPauseState(true); }
void KitchenLesson::ResumeLevel() { _services.Clock.SetPauseState(false); }

void KitchenLesson::Finish() {
    if (State() != WindowScenarioState::Completed) ResumeLevel();
    Lesson::Finish();
}

// ---- Appliances

DishwareController* KitchenLesson::Slot(KitchenDishware dishware) const {
    return _services.Appliances.FindSlot(dishware);
}

SceneObject* KitchenLesson::Place(KitchenDishware dishware) const {
    DishwareController* slot = Slot(dishware);
    return slot ? PlaceOf(*slot) : nullptr;
}

SceneObject* KitchenLesson::PlaceOf(const DishwareController& slot) {
    return slot.View() ? &slot.View()->TutorialHelperTransform() : nullptr;
}

void KitchenLesson::Tap(KitchenDishware dishware) { Tap(Slot(dishware)); }

void KitchenLesson::Tap(DishwareController* slot) {
    if (!slot) return;
    slot->Initialize(); // the level may not have come to it yet
    _services.Attempt.SetTaught(true);
    AtEnd end([this] { _services.Attempt.SetTaught(false); });
    slot->ClickHandler();
}

/// What nothing else follows stays in the state of cooking, without a running time.
static bool IsCooking(DishwareController& slot) {
    return slot.CurrentCommandType() == DishwareCommandType::Cooking && slot.Timer().IsRunning();
}

Task<> KitchenLesson::Cook(KitchenDishware dishware) {
    ResumeLevel();
    DishwareController* slot = Slot(dishware);
    co_await Until([slot] { return !slot || !IsCooking(*slot); }, TooLong);
    PauseLevel();
}

// ---- Visitors

Visitor KitchenLesson::CallVisitor() {
    Visitor visitor = _services.Queue.ImmediateVisitorSpawn();
    if (visitor) HurryUp(*visitor);
    return visitor;
}

void KitchenLesson::HurryUp(VisitorEntity& visitor) {
    if (visitor.VisitorIsReadyToBeServed()) return;
    visitor.Timer().StopWithAction();
    visitor.VisitorView().MoveToSlotImminently();
}

void KitchenLesson::BeginQueue() { _services.Queue.ActivateQueue(false); }

Task<> KitchenLesson::Wait(Visitor visitor) {
    constexpr float OrderAppears = 0.7f; // until what he wants can be read
    ResumeLevel();
    co_await Until([visitor] { return !visitor || visitor->VisitorIsReadyToBeServed(); }, TooLong);
    co_await WithoutTouches(OrderAppears);
    PauseLevel();
}

SceneObject* KitchenLesson::OrderOf(const Visitor& visitor) {
    IOrderView* order = visitor ? visitor->VisitorView().OrderView() : nullptr;
    return order ? &order->Transform() : nullptr;
}

/// Null when nobody does.
static Visitor FindWhoWants(const std::vector<Visitor>& visitors, const IngredientList& dish) {
    auto isWanted = [&](const OrderedDish& ordered) { return IsSameDish(ordered->DishModel->Ingredients, dish); };
    auto found = std::ranges::find_if(
        visitors, [&](const Visitor& visitor) { return std::ranges::any_of(visitor->Order().GetDishes(), isWanted); });
    return found == visitors.end() ? nullptr : *found;
}

Task<Visitor> KitchenLesson::WaitForOrder(IngredientList dish) {
    const std::vector<Visitor>& visitors = _services.Visitors.Visitors();
    Visitor visitor = FindWhoWants(visitors, dish);
    if (visitor && visitor->VisitorIsReadyToBeServed()) {
        PauseLevel();
        co_return visitor;
    }
    ResumeLevel();
    co_await Until([&] { return (visitor = FindWhoWants(visitors, dish)) != nullptr; }, TooLong);
    co_await Wait(visitor);
    co_return visitor;
}

// ---- Dishes that are there already

DishwareController* KitchenLesson::Prepare(DishModel dish, Recipe recipe) {
    if (recipe == Recipe::FromTheBeginning) ReturnToBeginning(dish);
    for (const auto& appliance : _services.Appliances.CompositeControllers())
        for (const auto& slot : appliance->DishwareControllers()) {
            slot->Initialize();
            Dish prepared = _services.Dishes.CreateCloneController(dish);
            if (slot->TrySetDishForStoring(prepared)) return slot.get();
            prepared->DestroyView();
        }
    return nullptr;
}

/// To the first part of the first ingredient of its first chain, or to that ingredient when it has no parts.
void KitchenLesson::ReturnToBeginning(DishModel& dish) const {
    if (!dish.Recipe) throw std::invalid_argument("Recipe is null.");
    if (!dish.CurrentRecipeNode) throw std::invalid_argument("Current recipe node is null.");
    const auto& chains = _services.Recipes.CreateChains(dish.Recipe);
    auto chain = std::ranges::find_if(chains, [](const IngredientList& one) { return !one.empty(); });
    if (chain == chains.end()) return;
    KitchenIngredient head = chain->front();
    const IngredientList* parts = _services.Recipes.GetSubRecipeIngredients(dish.Recipe).Find(head);
    bool hasParts = parts && !parts->empty();
    KitchenIngredient root = hasParts ? parts->front() : head;
    if (dish.CurrentRecipeNode->Ingredient == root) return;

    auto moveTo = [&](const auto& nodes) {
        auto node = std::ranges::find_if(
            nodes, [root](const auto& one) { return one.Ingredient == root && !one.HasInputPrevNode; });
        if (node != nodes.end()) dish.CurrentRecipeNode = &*node;
    };
    if (hasParts)
        moveTo(dish.Recipe->SubRecipesIngredients);
    else
        moveTo(dish.Recipe->MainIngredients);
}
