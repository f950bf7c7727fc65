#include "game/level/boosters/views/boosters_view_proxy.h"

#include "game/level/boosters/views/booster_button.h"

#include <algorithm>

void BoostersViewProxy::Add(IFreeBoosterView& view) {
    std::erase_if(_views, [](const auto& one) { return !one; });
    if (!std::count(_views.begin(), _views.end(), &view)) _views.emplace_back(&view);
}

std::vector<IFreeBoosterView*> BoostersViewProxy::GetViews(KitchenBoosterType type) const {
    std::vector<IFreeBoosterView*> views;
    for (const auto& view : _views)
        if (view && view->BoosterType() == type) views.push_back(view.Get());
    return views;
}
