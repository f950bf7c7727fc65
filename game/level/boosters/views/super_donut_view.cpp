#include "game/level/boosters/views/super_donut_view.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(IngameBoosterView)
COMPONENT(SuperDonutView)

Tween IngameBoosterView::MoveToOrder(Vector2 target) {
    auto seconds = static_cast<float>(_moveDuration);
    return Sequence(this)
        .Append(MoveXTo(this, target.X, seconds).Easing(Ease::InQuart))
        .Join(MoveYTo(this, target.Y, seconds).Easing(Ease::Linear))
        .Then([this] { Vanish(); });
}

void IngameBoosterView::Vanish() {
    if (_hideParticles) _hideParticles->Play();
    ScaleTo(this, 0, _hideTime).Then([this] { Object().Destroy(); });
}

Tween SuperDonutView::DoMoveToVisitor(IPrefabFactory& prefabFactory, Vector2 target) {
    auto* flying = prefabFactory.Create<IngameBoosterView>(PrefabType::FlyingDonut, _parent.Get());
    if (!flying) return {};
    flying->Object().SetPosition(Object().Position().XY());
    return _flight = flying->MoveToOrder(target);
}
