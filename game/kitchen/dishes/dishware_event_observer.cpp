/*
 * Turns events of the slots into sounds, counts, served visitors, a tutorial, lost levels and a
 * moving trash can. A slot takes part once AddDishwareController has subscribed to it; from then
 * on its events go to the sound player first and then, by kind, to one handler. The garbage view
 * arrives with the scene resource signal, so the handlers that use it also work without it.
 * Handlers may change the slot they are called for, so Serve looks at its dish again before giving
 * it away.
 */
#include "game/kitchen/dishes/dishware_event_observer.h"

#include "engine/scene/camera.h"
#include "engine/scene/scene.h"
#include "game/kitchen/dishes/views/dishware_view.h"
#include "game/kitchen/dishes/views/dishware_view_provider.h"
#include "game/kitchen/dishes/views/garbage_view.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/level/level_result.h"
#include "game/level/lose_conditions.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/tutorials/tutorials_progress.h"

#include <algorithm>

void DishwareStatisticProvider::DishMovedToTrash(const IDishwareController& dishwareController) {
    // Reads the slot, so it has to run while the dish is still there; an empty slot counts
    // nothing.
    if (dishwareController.CurrentDish() && !dishwareController.CurrentDish()->IsSpoiled())
        _normalDishMovedToTrashCount++;
}

void DishwareControllerEventObserver::AddDishwareController(IDishwareController& dishwareController) {
    dishwareController.OnDishwareControllerEvent().SubscribeKeyed(
        this, &DishwareControllerEventObserver::OnDishwareControllerEvent);
}

void DishwareControllerEventObserver::NotifySignal(const SceneResourceLoadSignal&) {
    _garbageView = _services.GarbageViewFactory.GetOrCreate();
}

void DishwareControllerEventObserver::OnDishwareControllerEvent(KitchenEvent kitchenEvent, IDishwareController& slot) {
    // Comes before the switch, so that kinds without a handler are passed on too, and the slot
    // still holds a dish that Serve may give away.
    _services.KitchenSoundPlayer.OnDishwareControllerEvent(kitchenEvent, slot);
    switch (kitchenEvent) {
    case KitchenEvent::TryGiveDishToOrder: return Serve(slot);
    case KitchenEvent::DishSpoiled: return OnSpoiled(slot);
    case KitchenEvent::MoveDishToTrashByUser: return OnMovedToTrashByUser(slot);
    case KitchenEvent::MoveDishToTrashBySystem: return OnMovedToTrash(slot);
    case KitchenEvent::CookingStart: return OnCookingStart(slot);
    default: return;
    }
}

void DishwareControllerEventObserver::Serve(IDishwareController& slot) {
    // Kept to tell at the end whether the slot still has the same dish.
    Dish dish = slot.CurrentDish();
    if (!dish) return;
    IDishwareView* view = _services.DishwareViewProvider.GetDishwareView(slot);
    // Only visitors who can receive this very dish are candidates. With none of them the slot
    // keeps its dish and the view shows the refusal.
    Visitor receiver = MostAnnoyed(_services.VisitorEntityStorage.Visitors(),
                                   [&](const VisitorEntity& visitor) { return visitor.CanReceiveDish(*dish); });
    if (!receiver) {
        if (view) view->HandleViewEvent(KitchenDishEvent::CanNotServeDish);
        return;
    }
    receiver->SetDishToOrder(dish);
    _services.LevelResultProvider.StartCooking();
    if (view) view->HandleViewEvent(KitchenDishEvent::CanServeDish);
    // Setting the order and telling the view may already have changed the slot. It gives away only
    // the dish that was served, and the sound is heard only if it has let go.
    if (slot.CurrentDish() == dish && slot.GiveAwayDish()) _services.KitchenSoundPlayer.PlayGiveDishToOrderSound();
}

void DishwareControllerEventObserver::OnSpoiled(IDishwareController& slot) {
    // Counted before the tutorial check, so the burnt dish of the lesson is in the statistics as
    // well.
    _services.DishwareStatisticProvider.DishSpoiled(slot);
    // The first burnt dish is a lesson, and never costs the level.
    if (!_services.TutorialsProgressProvider.IsTutorialComplete(TutorialNameType::FirstTimeBurntTutorial)) {
        _services.TutorialFacade.OnTutorialEvent(TutorialStartEventType::DishBurnt, {});
        return;
    }
    IKitchenLoseConditionStrategy& losing = _services.KitchenLoseConditionStrategy;
    std::vector<LoseCondition> conditions = losing.LoseConditions();
    // The level must list this condition, and the slot must still have the dish, because the place
    // of the loss is read from it.
    if (slot.CurrentDish() && std::count(conditions.begin(), conditions.end(), LoseCondition::SpoiledDish) > 0)
        losing.TryInvokeLoseCondition(LoseCondition::SpoiledDish, slot.CurrentDish()->GetLoseConditionPosition());
}

void DishwareControllerEventObserver::OnMovedToTrash(IDishwareController& slot) {
    _services.DishwareStatisticProvider.DishMovedToTrash(slot);
    if (_garbageView) _garbageView->StartAnimation();
}

// Does all that a removal by the system does, and then also tries the lose condition, which a
// removal by the system leaves alone.
void DishwareControllerEventObserver::OnMovedToTrashByUser(IDishwareController& slot) {
    OnMovedToTrash(slot);
    // Without a garbage view or a main camera the condition is still tried, with a default
    // position.
    Camera* camera = _garbageView ? _garbageView->Scene().MainCamera() : nullptr;
    Vector2 place = camera ? camera->ToScreen(_garbageView->Object().Position().XY()) : Vector2();
    _services.KitchenLoseConditionStrategy.TryInvokeLoseCondition(LoseCondition::MovedToTrashDish, place);
}

void DishwareControllerEventObserver::OnCookingStart(IDishwareController& slot) {
    if (slot.CurrentDish() && !slot.CurrentDish()->IsBeverage()) _services.LevelResultProvider.StartCooking();
}
