#include "game/kitchen/visitors/views/cookie_pickup.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

COMPONENT(CascadingEventCookiePickupFX)

void CascadingEventCookiePickupFX::Rise(Vector2 place) {
    Object().SetParent(nullptr);
    Object().SetPosition(place);
    Object().SetActive(true);
    _beside->SetLocalScale(0);
    Sequence(this)
        .Insert(0, PunchScale(_icon, {0.2f, 0.2f}, 1, 3))
        .Insert(0, ScaleTo(_beside, 1, 0.3f).Easing(Ease::Linear))
        .Insert(0.3f, MoveLocalYTo(&Object(), Object().LocalPosition().Y + 1, 1).Easing(Ease::InQuart))
        .Insert(0.5f, FadeTo(_icon, 0, 0.7f).Easing(Ease::Linear))
        .Insert(0.5f, FadeTo(_text, 0, 0.7f).Easing(Ease::Linear))
        .Then([this] { Object().Destroy(); });
}
