// Finds a figure for everybody who comes. Figures are used again when their visitor has left, and nobody looks like
// somebody who is there.
#pragma once
#include "game/frame/views/idle_views.h"
#include "game/kitchen/visitors/custom_pool.h"
#include "game/kitchen/visitors/views/visitor_view.h"

class ILocalResourcesProvider;
class IMainUpdateManager;
class IRestaurantResourcesProvider;
class OrderViewFactory;
class VisitorsAttention;
struct VisitorResourcesConfig;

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

class VisitorViewProvider final : public IVisitorViewProvider {
public:
    struct Services {
        const VisitorResourcesConfig& Resources;
        IRestaurantResourcesProvider& RestaurantResourcesProvider;
        ICustomPool<VisitorView>& Pool;
        OrderViewFactory& OrderViewFactory;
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
