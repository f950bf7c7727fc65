// Those views of a pool that nobody has. They stand below one object of the scene until somebody takes them.
//
//     View* view = _idle.Take([&](const View& one) { return one.Key() == key; });
//     if (!view) view = Create(key);
#pragma once
#include "game/frame/views/pools.h"

#include <algorithm>
#include <vector>

template <class View>
class IdleViews {
public:
    explicit IdleViews(IParentTransformForPoolFabric& parentFabric) : _parentFabric(parentFabric) {}

    void Add(View& view) {
        if (!_parent) _parent = &_parentFabric.CreateParent<View>();
        _views.emplace_back(&view);
        view.Object().SetParent(_parent.Get());
    }
    /// The one that has been there for the longest time; null when none fits.
    template <class Fits>
    View* Take(Fits fits) {
        auto found = std::find_if(_views.begin(), _views.end(), [&](const auto& view) { return view && fits(*view); });
        if (found == _views.end()) return nullptr;
        View* view = found->Get();
        _views.erase(found);
        view->Object().SetParent(nullptr);
        return view;
    }
    template <class Fits>
    bool Has(Fits fits) const {
        return std::any_of(_views.begin(), _views.end(), [&](const auto& view) { return view && fits(*view); });
    }
    void Clear() { _views.clear(); }

private:
    IParentTransformForPoolFabric& _parentFabric;
    Ref<SceneObject> _parent;
    std::vector<Ref<View>> _views;
};
