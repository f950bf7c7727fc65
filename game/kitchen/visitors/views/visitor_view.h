// A visitor as he is seen: one of the figures, with his order beside him. Figures are used again when their visitor has
// left, and nobody looks like somebody who is there.
#pragma once
#include "game/frame/views/idle_views.h"
#include "game/frame/views/movable_view.h"
#include "game/frame/views/poolable.h"
#include "game/kitchen/dishes/kitchen_events.h"
#include "game/kitchen/visitors/custom_pool.h"
#include "game/kitchen/visitors/views/visitor_figure.h"
#include "game/kitchen/visitors/visitor_view.h"

class IDishwareController;
class IDishwareControllersProvider;
class ILocalResourcesProvider;
class IMainUpdateManager;
class IOrderViewFactory;
class IRestaurantResourcesProvider;
class ISoundProvider;
struct VisitorResourcesConfig;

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
    Ref<Particles> _joy; // when he has got everything

    std::string _key;
    int _index = 0;
    SceneObjectMovableView* _movable = nullptr; // of the same object
    ISoundProvider* _soundProvider = nullptr;
    Ref<IOrderView> _orderView;
    Event<VisitorView&> _returnToPool;
};

class VisitorViewsPool final : public ICustomPool<VisitorView>, public Living {
public:
    VisitorViewsPool(const VisitorResourcesConfig& resources, ILocalResourcesProvider& localResourcesProvider,
                     IParentTransformForPoolFabric& parentFabric)
        : _resources(resources), _localResourcesProvider(localResourcesProvider), _idle(parentFabric) {}
    void InitPool() override;
    /// Null, and a line in the log, when there is no such figure.
    VisitorView* GetObject(const std::string& key) override;

private:
    VisitorView* CreateView(const std::string& key);
    void OnReturn(VisitorView& view) { _idle.Add(view); }

    const VisitorResourcesConfig& _resources;
    ILocalResourcesProvider& _localResourcesProvider;
    IdleViews<VisitorView> _idle;
};

/// Whoever waits looks at what happens in the kitchen.
class VisitorsAttention final : public Living {
public:
    explicit VisitorsAttention(IDishwareControllersProvider& appliances) : _appliances(appliances) {}
    void Add(SkeletonVisitorAnimationStateMachine& figure);

private:
    void OnKitchenEvent(KitchenEvent kitchenEvent, IDishwareController& slot);

    IDishwareControllersProvider& _appliances;
    std::vector<Ref<SkeletonVisitorAnimationStateMachine>> _figures;
};

class VisitorViewProvider final : public IVisitorViewProvider {
public:
    struct Services {
        const VisitorResourcesConfig& Resources;
        IRestaurantResourcesProvider& RestaurantResourcesProvider;
        ICustomPool<VisitorView>& Pool;
        IOrderViewFactory& OrderViewFactory;
        IMainUpdateManager& UpdateManager;
        IPauseableClientsController& PauseableClients;
        ISoundProvider& SoundProvider;
        IFreezeBoosterObserver& FreezeBooster;
        VisitorsAttention& Attention;
    };
    explicit VisitorViewProvider(Services services) : _services(services) {}
    IVisitorView& GetVisitor(const Order& order, const std::vector<int>& busyIndexes, Vector2 position) override;
    void SetLastLeaveVisitor(int index) override { _lastLeaveIndex = index; }

private:
    int ChooseFigure(const std::vector<int>& busyIndexes) const;
    void FirstUse(VisitorView& view, int index);

    Services _services;
    int _lastLeaveIndex = 0;
};
