#include "game/kitchen/visitors/visitor_event_observer.h"

#include "engine/scene/scene.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/kitchen/visitors/visitor_statistic.h"
#include "game/level/earnings/combo_controller.h"
#include "game/level/earnings/tips.h"
#include "game/level/lose_conditions.h"
#include "game/level/win_conditions.h"
#include "game/tutorials/tutorial_facade.h"

void VisitorEventObserver::AddVisitor(VisitorEntity& visitor) {
    visitor.OnVisitorEvent.SubscribeKeyed(this, &VisitorEventObserver::OnVisitorEvent);
}

void VisitorEventObserver::OnVisitorEvent(KitchenEvent kitchenEvent, VisitorEntity& visitor) {
    switch (kitchenEvent) {
    case KitchenEvent::ReceiveDish: return OnReceiveDish(visitor);
    case KitchenEvent::VisitorPatienceOff: return OnPatienceOff(visitor);
    case KitchenEvent::OnVisitorReady:
        _services.VisitorStatisticProvider.OnActivateOrder(visitor);
        return CountForTutorials();
    case KitchenEvent::OnVisitorLeaveSlot:
        _services.VisitorStatisticProvider.OnVisitorLeaveSlot(visitor);
        return CountForTutorials();
    default: return;
    }
}

void VisitorEventObserver::OnReceiveDish(VisitorEntity& visitor) {
    if (IMoneyController* money = _services.MoneyControllerProvider.Get())
        money->DishGiveToOrder(visitor.LastReceivedDishPrice());
    _services.ComboController.GiveDishToOrder();
    _services.VisitorStatisticProvider.OnReceiveDish(visitor);
    _services.WinConditionStrategy.VisitorReceiveDish();
    if (visitor.Order().DishCount() == 0) OnOrderComplete(visitor);
}

void VisitorEventObserver::OnOrderComplete(VisitorEntity& visitor) {
    if (IMoneyController* money = _services.MoneyControllerProvider.Get()) money->OrderComplete(visitor.Mood());
    _services.TipsController.OnOrderComplete(visitor.Order().TotalPrice(), visitor.MoodValue(),
                                             &visitor.VisitorView().TipsPosition());
    _services.WinConditionStrategy.OrderComplete(visitor.Mood());
    visitor.OnVisitorEvent.Unsubscribe(this, &VisitorEventObserver::OnVisitorEvent);
}

void VisitorEventObserver::OnPatienceOff(VisitorEntity& visitor) {
    _services.VisitorStatisticProvider.OnPatienceOff(visitor);
    const SceneObject& stroke = visitor.VisitorView().StrokePosition();
    const Camera* camera = stroke.Scene() ? stroke.Scene()->MainCamera() : nullptr;
    _services.LoseConditionStrategy.TryInvokeLoseCondition(
        LoseCondition::DisappointedVisitor, camera ? camera->ToScreen(stroke.Position().XY()) : Vector2());
}

void VisitorEventObserver::CountForTutorials() {
    switch (++_visitorsCount) {
    case 1: _services.TutorialFacade.OnTutorialEvent(TutorialStartEventType::Visitor1, {}); return;
    case 2: _services.TutorialFacade.OnTutorialEvent(TutorialStartEventType::Visitor2, {}); return;
    case 3: _services.TutorialFacade.OnTutorialEvent(TutorialStartEventType::Visitor3, {}); return;
    default: return;
    }
}
