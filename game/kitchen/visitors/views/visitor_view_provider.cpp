#include "game/kitchen/visitors/views/visitor_view_provider.h"

#include "engine/base/random.h"
#include "engine/scene/scene.h"
#include "engine/scene/template_reference.h"
#include "game/content/loading/local_resources.h"
#include "game/content/loading/resource_configs.h"
#include "game/content/loading/restaurant_resources.h"
#include "game/frame/time/update_manager.h"
#include "game/kitchen/visitors/views/order_view.h"
#include "game/kitchen/visitors/views/visitors_attention.h"

#include <algorithm>
#include <stdexcept>

// ---- Pool

void VisitorViewsPool::InitPool() {
    constexpr int NumberOfEach = 2;
    for (const AssetReference& asset : _resources.Assets)
        for (int i = 0; i < NumberOfEach; i++)
            if (VisitorView* view = CreateView(asset.Key())) {
                OnReturn(*view);
                view->Object().SetActive(false);
            }
}

VisitorView* VisitorViewsPool::CreateView(const std::string& key) {
    auto prefab = _localResourcesProvider.GetItemSync<TemplateReference>(key);
    auto* view = prefab ? prefab->Get()->CopyTo(*Stage::Running()).Find<VisitorView>() : nullptr;
    if (!view) return nullptr;
    view->SetKey(key);
    view->ReturnToPool().Subscribe(this, &VisitorViewsPool::OnReturn);
    return view;
}

VisitorView* VisitorViewsPool::GetObject(const std::string& key) {
    VisitorView* idle = _idle.Take([&](const VisitorView& view) { return view.Key() == key; });
    return idle ? idle : CreateView(key);
}

// ---- Who comes

int VisitorViewProvider::ChooseFigure(const std::vector<int>& busyIndexes) const {
    auto count = static_cast<int>(_services.Resources.Assets.size());
    std::vector<int> candidates;
    for (int i = 0; i < count; i++)
        if (i != _lastLeaveIndex && std::count(busyIndexes.begin(), busyIndexes.end(), i) == 0) candidates.push_back(i);
    return candidates.empty() ? Random::Shared().Below(count) : Random::Shared().Pick(candidates);
}

IVisitorView& VisitorViewProvider::GetVisitor(const Order& order, const std::vector<int>& busyIndexes,
                                              Vector2 position) {
    const std::vector<AssetReference>& figures = _services.Resources.Assets;
    if (figures.empty()) throw std::runtime_error("there are no figures for visitors");
    int index = ChooseFigure(busyIndexes);
    VisitorView* view = _services.Pool.GetObject(figures[static_cast<size_t>(index)].Key());
    if (!view) throw std::runtime_error("the figure of a visitor cannot be made");
    if (!view->IsInitiated()) FirstUse(*view, index);
    view->SetViewParams(_services.OrderViewFactory.CreateOrderView(order), position, _services.FreezeBooster);
    return *view;
}

void VisitorViewProvider::FirstUse(VisitorView& view, int index) {
    auto& movable = view.Object().Add<SceneObjectMovableView>();
    movable.Initialize(_services.FreezeBooster);
    _services.UpdateManager.AddTickableClient(&movable);
    _services.UpdateManager.AddTickableClient(&view.Figure());
    std::vector<IPauseable*> pauseable;
    view.Object().FindAllBelow(pauseable, true);
    for (IPauseable* one : pauseable) _services.PauseableClients.AddClient(one);
    _services.Attention.Add(view.Figure());
    const RestaurantResourceConfig* restaurant =
        _services.RestaurantResourcesProvider.GetCurrentRestaurantResourceConfig();
    view.Initialize(movable, _services.SoundProvider, index,
                    restaurant ? restaurant->BubbleY : RestaurantResourceConfig().BubbleY);
}
