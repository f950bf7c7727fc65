#include "game/level/boosters/views/kitchen_boosters_view.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

#include <algorithm>

COMPONENT(KitchenBoostersAnimationView)
DESCRIBED(BoosterAnimationView)

static constexpr float FlightDelay = 0.3f;

/// Not lit yet.
void KitchenBoostersAnimationView::OnCreated() {
    for (const BoosterAnimationView& view : _views) view.TopBarImage->SetVariant(".grey");
}

Tween KitchenBoostersAnimationView::SetActiveBoostersAnimation(const std::vector<KitchenBoosterType>& boosters) {
    auto isIn = [](const std::vector<KitchenBoosterType>& list, const BoosterAnimationView& view) {
        return std::count(list.begin(), list.end(), view.BoosterType) > 0;
    };
    Tween sequence = Sequence(this);
    std::vector<const BoosterAnimationView*> added;
    for (const BoosterAnimationView& view : _views) {
        if (isIn(_animated, view)) {
            view.Icon->SetActive(false);
            sequence.Append(ScaleTo(view.TopBarImage, 1, 0));
        } else if (isIn(boosters, view)) {
            view.Icon->SetActive(true);
            added.push_back(&view);
        }
    }
    if (!added.empty()) ShowBar();
    return sequence.Wait(FlightDelay).Append([this, added] {
        for (const BoosterAnimationView* view : added) {
            _animated.push_back(view->BoosterType);
            Fly(*view);
        }
    });
}

/// Before they arrive.
void KitchenBoostersAnimationView::ShowBar() {
    if (_bar->IsActive()) return;
    _bar->SetActive(true);
    _bar->SetLocalScale(0);
    ScaleTo(_bar, 1, FlightDelay * 0.8f).Easing(Ease::OutBack);
}

void KitchenBoostersAnimationView::Fly(const BoosterAnimationView& view) {
    constexpr float FlyTime = 0.4f, ChangeTime = 0.2f;
    const SceneObject& target = view.TopBarImage->Object();
    Sequence(this)
        .Append(MoveXTo(view.Icon, target.Position().X, FlyTime).Easing(Ease::Linear))
        .Join(MoveYTo(view.Icon, target.Position().Y, FlyTime).Easing(Ease::InCubic))
        .Join(ScaleTo(view.Icon, 0.35f, FlyTime).Easing(Ease::OutBack))
        .Append([&view] { view.TopBarImage->Object().SetActive(true); })
        .Append(ScaleTo(view.TopBarImage, 0, ChangeTime))
        .Append([&view] { view.TopBarImage->SetVariant({}); })
        .Append(ScaleTo(view.Icon, 0.4f, ChangeTime));
}
