#include "game/kitchen/dishes/views/dishware_view_provider.h"

#include "engine/base/text.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/content/loading/restaurant_resources.h"
#include "game/frame/log/logger.h"
#include "game/frame/views/pools.h"
#include "game/kitchen/dishes/views/dishware_composite_view.h"

BaseDishwareCompositeView* DishwareCompositeViewFactory::Create(const KitchenDishwareModel& dishwareModel) {
    const SceneObject* prefab = _restaurantResourcesProvider.GetPrefab(dishwareModel.Dishware);
    if (!prefab) {
        Logger::LogError(Format("Prefab is null at {0}", dishwareModel.Dishware));
        return nullptr;
    }
    auto& view = _views[prefab];
    if (!view) view = Build(*prefab);
    if (view) view->Initialize(dishwareModel, _commonDishwareData);
    return view.Get();
}

BaseDishwareCompositeView* DishwareCompositeViewFactory::Build(const SceneObject& prefab) {
    auto* view = prefab.CopyTo(*Stage::Running()).Find<BaseDishwareCompositeView>();
    if (!view) {
        Logger::LogError("No view of an appliance stands on the template " + prefab.Name());
        return nullptr;
    }
    for (IPauseable* part : view->GetAllPauseableObjects()) _pauseableClientsController.AddClient(part);
    for (DishwareView* slot : view->GetAllAnimatedObjects()) slot->SetTweens(_tweenAnimationsWrapper);
    return view;
}

IDishwareCompositeView* DishwareViewProvider::CreateCompositeView(const KitchenDishwareModel& dishwareModel) {
    auto& known = _compositeViews[dishwareModel.Dishware];
    if (known) return known.Get();
    BaseDishwareCompositeView* view = _factory.Create(dishwareModel);
    if (!view) return nullptr;
    if (!_parent) _parent = &_parentFabric.CreateParent<DishwareCompositeView>();
    view->Object().SetParent(_parent.Get());
    known = view;
    return view;
}

void DishwareViewProvider::AddController(const IDishwareController& controller, IDishwareView& view) {
    _views[&controller] = &view;
}

IDishwareView* DishwareViewProvider::GetDishwareView(const IDishwareController& dishwareController) const {
    auto found = _views.find(&dishwareController);
    return found == _views.end() ? nullptr : found->second.Get();
}
