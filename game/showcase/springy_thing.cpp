#include "game/showcase/springy_thing.h"

#include "engine/device/sound.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/skeleton.h"

COMPONENT(SpringyThing)

void SpringyThing::OnCreated() { _restScale = Object().LocalScale(); }

void SpringyThing::OnTouched() {
    Sound::Play(_sound);
    if (!_animation.empty()) {
        Object().Find<Skeleton>()->Play(0, _animation);
        return;
    }
    KillTweensOf(&Object());
    Object().SetLocalScale(_restScale);
    Sequence(&Object())
        .Append(ScaleTo(Object(), _restScale * Vector2{1.04f, 0.93f}, 0.06f))
        .Append(ScaleTo(Object(), _restScale * Vector2{0.98f, 1.045f}, 0.1f).Easing(Ease::InOutSine))
        .Append(ScaleTo(Object(), _restScale, 0.45f).Easing(Ease::OutElastic));
}
