#include "game/lessons/kitchen_lesson.h"

#include "engine/base/frame_clock.h"
#include "game/frame/time/update_manager.h"
#include "game/kitchen/dishes/dish_model.h"
#include "game/kitchen/dishes/dishware_composite.h"
#include "game/kitchen/dishes/views/dishware_view.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/ui/level_screens/kitchen_gameplay_window.h"

#include <algorithm>

namespace {
constexpr float TooLong = 20;        // for everything that a lesson waits for: then it goes on without it
constexpr float OrderAppears = 0.7f; // until what a visitor wants can be read
} // namespace

void KitchenLesson::SetPaused(bool isPaused) { _services.Clock.SetPauseState(isPaused); }

void KitchenLesson::Finish() {
    if (State() != WindowScenarioState::Completed) ResumeLevel();
    Lesson::Finish();
}

// ---- Appliances

ITutorialDishwareController* KitchenLesson::Slot(KitchenDishware dishware) const {
    const auto& appliances = _services.Appliances.CompositeControllers();
    auto found = std::ranges::find_if(appliances, [dishware](const auto& one) { return one->Dishware() == dishware; });
    if (found == appliances.end()) return nullptr;
    return dynamic_cast<ITutorialDishwareController*>(&(*found)->GetControllerFromSlot(0));
}

SceneObject* KitchenLesson::Place(KitchenDishware dishware) const {
    ITutorialDishwareController* slot = Slot(dishware);
    return slot && slot->DishwareView() ? &slot->DishwareView()->TutorialHelperTransform() : nullptr;
}

void KitchenLesson::Tap(KitchenDishware dishware) {
    auto* slot = dynamic_cast<IDishwareController*>(Slot(dishware));
    if (!slot) return;
    slot->Initialize(); // the level may not have come to it yet
    slot->ClickHandler();
}

Task<> KitchenLesson::Cook(KitchenDishware dishware) {
    ResumeLevel();
    ITutorialDishwareController* slot = Slot(dishware);
    double latest = FrameClock::Now() + TooLong;
    co_await Until(
        [slot, latest] { return !slot || slot->DishwareReadyToGiveawayDish() || FrameClock::Now() > latest; });
    PauseLevel();
}

// ---- Visitors

Visitor KitchenLesson::CallVisitor() {
    Visitor visitor = _services.Queue.ImmediateVisitorSpawn();
    if (visitor) {
        visitor->Timer().StopWithAction();
        visitor->VisitorView().MoveToSlotImminently();
    }
    return visitor;
}

void KitchenLesson::BeginQueue() { _services.Queue.ActivateQueue(false); }

Task<> KitchenLesson::Wait(Visitor visitor) {
    ResumeLevel();
    double latest = FrameClock::Now() + TooLong;
    co_await Until(
        [visitor, latest] { return !visitor || visitor->VisitorIsReadyToBeServed() || FrameClock::Now() > latest; });
    co_await Delay(OrderAppears);
    PauseLevel();
}

SceneObject* KitchenLesson::OrderOf(const Visitor& visitor) {
    IOrderView* order = visitor ? visitor->VisitorView().OrderView() : nullptr;
    return order ? &order->Transform() : nullptr;
}

SceneObject* KitchenLesson::OrderOf(const std::vector<KitchenIngredient>& dish) const {
    for (const Visitor& visitor : _services.Visitors.Visitors())
        for (const OrderedDish& ordered : visitor->Order().GetDishes())
            if (IsSameDish(ordered->DishModel->Ingredients, dish)) return OrderOf(visitor);
    return nullptr;
}

// ---- Dishes that are there already

ITutorialDishwareController* KitchenLesson::Prepare(DishModel dish, Recipe recipe) {
    if (recipe == Recipe::FromTheBeginning) ReturnToBeginning(dish);
    for (const auto& appliance : _services.Appliances.CompositeControllers())
        for (const auto& slot : appliance->DishwareControllers()) {
            slot->Initialize();
            auto* place = dynamic_cast<ITutorialDishwareController*>(slot.get());
            if (place && place->TrySetDishForStoring(_services.Dishes.CreateCloneController(dish))) return place;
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
