#include "game/kitchen/visitors/visitor_entity.h"

#include "engine/scene/scene_object.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/kitchen/visitors/visitor_slots.h"

#include <algorithm>

VisitorEntity::VisitorEntity(::Order order, std::unique_ptr<::VisitorMoodController> moodController,
                             std::shared_ptr<ICustomTimer> timer, IVisitorView& view, Services services)
    : _order(std::move(order)),
      _moodController(std::move(moodController)),
      _timer(std::move(timer)),
      _view(&view),
      _services(services) {
    _order->SetOrderState(OrderStateCode::Distributed);
}

VisitorEntity::~VisitorEntity() {
    _moodController->Release();
    _timer->Release();
}

// ---- He comes

void VisitorEntity::GoToSlot(const VisitorMovementParameters& way, IVisitorQueueController& queue) {
    SetOut(way, queue, way.Delay);
}

void VisitorEntity::GoToSlotImmediate(const VisitorMovementParameters& way, IVisitorQueueController& queue) {
    SetOut(way, queue, 0);
}

void VisitorEntity::SetOut(const VisitorMovementParameters& way, IVisitorQueueController& queue, float wait) {
    _way = way;
    _queue = &queue;
    _way.SpawnPoint->AddDelay(_way.Delay);
    _way.Slot->SetSlotState(VisitorSlotState::AwaitVisitor);
    _view->Transform().SetPosition(_way.SpawnPoint->Position());
    _timer->Run(wait, [this] { _view->MoveToSlot(_way.Slot->Object(), _way.WalkTime(), [this] { OnReady(); }); });
    _timer->Tick(0); // without a wait he sets out at once
}

void VisitorEntity::OnReady() {
    if (_isLeaving) return; // the level has been won while he was on his way
    _way.Slot->SetSlotState(VisitorSlotState::Busy);
    _isReadyToBeServed = true;
    _order->SetOrderState(OrderStateCode::Active);
    _view->ShowOrder();
    _moodController->Run([this] { OnPatienceOff(); });
    OnVisitorEvent(KitchenEvent::OnVisitorReady, *this);
}

// ---- He is served

void VisitorEntity::SetDishToOrder(const Dish& dish) {
    _lastReceivedDishPrice = 0;
    if (!CanReceiveDish(*dish)) return;
    OrderedDish wanted = _order->GetEqualDish(*dish);
    if (IOrderView* order = _view->OrderView()) dish->FlyToOrder(order->DishPosition(*wanted));
    Receive(wanted);
}

void VisitorEntity::FulfillOrder() {
    if (!_isReadyToBeServed) return;
    std::vector<OrderedDish> dishes = _order->GetDishes();
    std::for_each(dishes.rbegin(), dishes.rend(), [this](const OrderedDish& dish) { Receive(dish); });
}

void VisitorEntity::Receive(const OrderedDish& dish) {
    Visitor self = shared_from_this();
    _lastReceivedDishPrice = dish->PriceAmount;
    _order->RemoveDish(dish);
    _view->RemoveDishFromOrder(*dish);
    if (_order->DishCount() == 0) {
        _view->OrderReceived();
        ReleaseSlot();
    } else {
        _moodController->ReceiveDish();
        _view->DishReceived();
    }
    OnVisitorEvent(KitchenEvent::ReceiveDish, *this); // with the mood in which he leaves
}

// ---- He loses his patience

void VisitorEntity::OnPatienceOff() {
    if (_services.Level.VisitorMoodModel.VisitorNoGoAway) return; // he can still be served
    _isReadyToBeServed = false;
    _moodController->Stop();
    _timer->Run(0, [this] { ReleaseSlotImmediate(); });
    OnVisitorEvent(KitchenEvent::VisitorPatienceOff, *this); // the level may go on at once, and he stays
}

void VisitorEntity::ResetMood() {
    if (_order->OrderState() != OrderStateCode::Active) return;
    _isReadyToBeServed = true;
    _moodController->Run([this] { OnPatienceOff(); });
    _timer->Stop(); // he may have been about to leave
}

// ---- He leaves

void VisitorEntity::Leave(float wait) {
    Visitor self = shared_from_this();
    _isLeaving = true;
    _services.ViewProvider.SetLastLeaveVisitor(_view->Index());
    _timer->Run(wait, [this] { Depart(); });
    _timer->Tick(0);
    _moodController->SetStateLiveSlot();
    _isReadyToBeServed = false;
    SettleMood();
    _moodController->Stop();
}

void VisitorEntity::SettleMood() {
    if (_order->DishCount() == 0 && Mood() == VisitorMood::Likely) _moodController->SetMood(VisitorMood::Happy);
    _order->SetOrderState(OrderStateCode::Closed);
    if (MoodValue() == 0)
        _moodController->SetMood(_services.Level.VisitorMoodModel.VisitorNoGoAway ? VisitorMood::Mad
                                                                                  : VisitorMood::RageQuit);
}

/// Somebody else may take his place before this is over.
void VisitorEntity::Depart() {
    Visitor self = shared_from_this();
    _services.Storage.RemoveVisitor(*this);
    if (_way.Slot) std::exchange(_way.Slot, nullptr)->SetSlotState(VisitorSlotState::Free);
    _view->MoveToExit(_way.SpawnPoint->Position(), _way.WalkTime());
    OnVisitorEvent(KitchenEvent::OnVisitorLeaveSlot, *this);
    _queue->CheckQueueForLastVisitor(false);
}

// ---- All of them

void VisitorEntityStorage::AddVisitor(const Visitor& visitor) {
    visitor->Order().OrderModel().OnRemoveDishModel.Subscribe(this, &VisitorEntityStorage::OnRemoveDish);
    _visitors.push_back(visitor);
}

void VisitorEntityStorage::RemoveVisitor(const VisitorEntity& visitor) {
    visitor.Order().OrderModel().OnRemoveDishModel.Unsubscribe(this, &VisitorEntityStorage::OnRemoveDish);
    std::erase_if(_visitors, [&](const Visitor& one) { return one.get() == &visitor; });
}

void VisitorMoodAssistant::ResetVisitorsMood() {
    for (const Visitor& visitor : std::vector(_storage.Visitors())) visitor->ResetMood();
}

Visitor VisitorMoodAssistant::GetMostAnnoyedVisitor() {
    return MostAnnoyed(_storage.Visitors(), [](const VisitorEntity& one) { return one.VisitorIsReadyToBeServed(); });
}
