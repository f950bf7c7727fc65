// A visitor as he is seen: one of the figures, with his order beside him.
#pragma once
#include "game/frame/views/poolable.h"
#include "game/kitchen/visitors/seen_visitor.h"
#include "game/kitchen/visitors/views/movable_view.h"
#include "game/kitchen/visitors/views/visitor_figure.h"

class ISoundProvider;

class VisitorView final : public Component, public IVisitorView, public IPoolable<VisitorView> {
public:
    Event<VisitorView&>& ReturnToPool() override { return _returnToPool; }
    const std::string& Key() const { return _key; } // of the figure
    void SetKey(std::string key) { _key = std::move(key); }

    /// When it is used for the first time.
    void Initialize(SceneObjectMovableView& movable, ISoundProvider& soundProvider, int index, float bubbleY);
    bool IsInitiated() const { return _movable != nullptr; }
    /// For a new visitor.
    void SetViewParams(IOrderView* orderView, Vector2 position, IFreezeBoosterObserver& freezeBooster);
    SkeletonVisitorAnimationStateMachine& Figure() const { return *_figure; }

    SceneObject& Transform() override { return Object(); }
    SceneObject& TipsPosition() override { return *_tipsPoint; }
    SceneObject& StrokePosition() override { return *_strokePoint; }
    int Index() const override { return _index; }
    IOrderView* OrderView() override { return _orderView.Get(); }
    IVisitorMoodView& VisitorMoodView() override { return *_figure; }
    void MoveToSlot(SceneObject& slot, float duration, std::function<void()> callback) override;
    void MoveToSlotImminently() override { _movable->Complete(); }
    void MoveToExit(Vector2 position, float duration) override;
    void ShowOrder() override;
    void DishReceived() override { _figure->DishReceived(); }
    void OrderReceived() override;
    void RemoveDishFromOrder(const DishOrderModel& dish) override;

    void Describe(auto& field) {
        field("Figure", _figure, Required);
        field("Bubble", _bubblePoint, Required);
        field("Tips", _tipsPoint, Required);
        field("Stroke", _strokePoint, Required);
        field("Joy", _joy);
    }

private:
    void BackToPool();

    Ref<SkeletonVisitorAnimationStateMachine> _figure;
    Ref<SceneObject> _bubblePoint; // where the order is
    Ref<SceneObject> _tipsPoint, _strokePoint;
    Ref<Particles> _joy; // when he has got everything in good time

    std::string _key;
    int _index = 0;
    SceneObjectMovableView* _movable = nullptr; // of the same object
    ISoundProvider* _soundProvider = nullptr;
    Ref<IOrderView> _orderView;
    Event<VisitorView&> _returnToPool;
};
