#include "game/lessons/kitchen_lesson.h"

#include "engine/base/frame_clock.h"
#include "game/frame/time/update_manager.h"
#include "game/kitchen/dishes/dish_model.h"
#include "game/kitchen/dishes/dishware_composite.h"
#include "game/kitchen/dishes/views/dishware_view.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/level/level_result.h"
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
    return slot ? PlaceOf(*slot) : nullptr;
}

SceneObject* KitchenLesson::PlaceOf(const ITutorialDishwareController& slot) {
    return slot.DishwareView() ? &slot.DishwareView()->TutorialHelperTransform() : nullptr;
}

void KitchenLesson::Tap(KitchenDishware dishware) { Tap(Slot(dishware)); }

void KitchenLesson::Tap(ITutorialDishwareController* slot) {
    auto* appliance = dynamic_cast<IDishwareController*>(slot);
    if (!appliance) return;
    appliance->Initialize(); // the level may not have come to it yet
    appliance->ClickHandler();
    if (_services.Attempt.LevelResultModel().HealthPenalty) _services.Attempt.ResetPenalty();
}

/// What nothing else follows stays in the state of cooking, without a running time.
static bool IsCooking(IDishwareController* slot) {
    return slot && slot->CurrentCommandType() == DishwareCommandType::Cooking && slot->Timer().IsRunning();
}

Task<> KitchenLesson::Cook(KitchenDishware dishware) {
    ResumeLevel();
    auto* slot = dynamic_cast<IDishwareController*>(Slot(dishware));
    double latest = FrameClock::Now() + TooLong;
    co_await Until([slot, latest] { return !IsCooking(slot) || FrameClock::Now() > latest; });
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
    ResumeLevel();
    double latest = FrameClock::Now() + TooLong;
    co_await Until(
        [visitor, latest] { return !visitor || visitor->VisitorIsReadyToBeServed() || FrameClock::Now() > latest; });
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
    double latest = FrameClock::Now() + TooLong;
    co_await Until([&] { return (visitor = FindWhoWants(visitors, dish)) || FrameClock::Now() > latest; });
    co_await Wait(visitor);
    co_return visitor;
}

// ---- Dishes that are there already

ITutorialDishwareController* KitchenLesson::Prepare(DishModel dish, Recipe recipe) {
    if (recipe == Recipe::FromTheBeginning) ReturnToBeginning(dish);
    for (const auto& appliance : _services.Appliances.CompositeControllers())
        for (const auto& slot : appliance->DishwareControllers()) {
            slot->Initialize();
            auto* place = dynamic_cast<ITutorialDishwareController*>(slot.get());
            Dish prepared = _services.Dishes.CreateCloneController(dish);
            if (place && place->TrySetDishForStoring(prepared)) return place;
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
