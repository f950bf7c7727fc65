#include "game/kitchen/dishes/views/garbage_view.h"

#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/scene/template_reference.h"
#include "game/content/config/what_is_played.h"
#include "game/content/loading/local_resources.h"
#include "game/content/loading/resource_configs.h"
#include "game/frame/views/tween_animations_wrapper.h"
#include "game/kitchen/dishes/views/dishware_input.h"

#include <cmath>

COMPONENT(GarbageView)

void GarbageView::OnFieldsRead() {
    if (!_animation) _animation = Object().Find<Skeleton>();
}

void GarbageView::SetCommonDishwareData(CommonDishwareData& data) {
    if (auto* input = Object().Find<DishwareInputHandler>()) input->SetCommonDishwareData(data);
}

void GarbageView::SetAnimationTime(float time) {
    constexpr float TooShortToSee = 0.1f;
    if (std::abs(time) >= TooShortToSee && !_closeAnimationName.empty() && _animation)
        _animation->Play(0, _closeAnimationName);
}

void GarbageView::StartAnimation() {
    if (!_openAnimationName.empty() && _animation) _animation->Play(0, _openAnimationName);
}

void GarbageView::SetPause(bool isPaused) {
    if (!_animation) return;
    if (isPaused && !_speedBeforePause) {
        _speedBeforePause = _animation->Speed();
        _animation->SetSpeed(0);
    } else if (!isPaused && _speedBeforePause) {
        _animation->SetSpeed(*_speedBeforePause);
        _speedBeforePause.reset();
    }
}

GarbageView* GarbageViewFactory::GetOrCreate() {
    if (!_view) _view = Create();
    return _view.Get();
}

GarbageView* GarbageViewFactory::Create() const {
    const KitchenResource* resource = FindResource(_config.Assets, _informer.CurrentKitchenType());
    if (!resource) return nullptr;
    auto prefab = _localResourcesProvider.GetItemSync<TemplateReference>(resource->AssetReference.Key());
    auto* view = prefab ? prefab->Get()->CopyTo(*Stage::Running()).Find<GarbageView>() : nullptr;
    if (!view) return nullptr;
    view->SetCommonDishwareData(_commonDishwareData);
    view->SetAnimationTime(_animationParameters.garbageAnimationTime);
    _pauseableClientsController.AddClient(view);
    return view;
}
