#include "game/kitchen/visitors/views/visitor_view.h"

#include "engine/scene/component_class.h"
#include "engine/scene/particles.h"
#include "game/frame/sound/sound_provider.h"

COMPONENT(VisitorView)

namespace {
constexpr int BehindOthers = -10; // whoever walks passes behind those who stand
}

void VisitorView::Initialize(SceneObjectMovableView& movable, ISoundProvider& soundProvider, int index, float bubbleY) {
    _movable = &movable;
    _soundProvider = &soundProvider;
    _index = index;
    _bubblePoint->SetLocalPosition(Vector2(_bubblePoint->LocalPosition().X, bubbleY));
}

void VisitorView::SetViewParams(IOrderView* orderView, Vector2 position, IFreezeBoosterObserver& freezeBooster) {
    Object().SetActive(true);
    _figure->Initialize(freezeBooster);
    _orderView = orderView;
    Object().SetPosition(position);
}

void VisitorView::MoveToSlot(SceneObject& slot, float duration, std::function<void()> callback) {
    _soundProvider->PlaySound(SoundGroup::VisitorEnter);
    Object().SetParent(&slot);
    Object().SetLocalScale(1);
    _figure->SetOrder(BehindOthers);
    _movable->Move(slot.Position().XY(), duration, std::move(callback), false);
}

void VisitorView::MoveToExit(Vector2 position, float duration) {
    for (SceneObject* tips : std::vector(_tipsPoint->Children())) tips->SetParent(nullptr); // they stay behind
    if (_orderView) {
        _orderView->Transform().SetParent(nullptr); // and so does his order
        _orderView->SetActiveState(false);
    }
    _figure->SetOrder(BehindOthers);
    _figure->Walk();
    _movable->Move(position, duration, [this] { BackToPool(); }, true);
}

void VisitorView::ShowOrder() {
    _figure->SetOrder(0);
    _soundProvider->PlaySound(SoundGroup::BubbleOpen);
    if (!_orderView) return;
    _orderView->UpdatePosition(*_bubblePoint);
    _orderView->SetActiveState(true);
}

void VisitorView::OrderReceived() {
    _figure->OrderReceived();
    if (_joy && _figure->IsPleased()) _joy->Restart();
}

void VisitorView::RemoveDishFromOrder(const DishOrderModel& dish) {
    if (_orderView) _orderView->RemoveDish(dish);
}

void VisitorView::BackToPool() {
    if (_orderView) _orderView->DestroyView();
    _orderView = nullptr;
    _returnToPool(*this);
    Object().SetActive(false);
}
