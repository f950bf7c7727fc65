/*
 * Starts up to three tweens, for place, scale and angle, that swing between the object's state at
 * the start and a described offset.
 */
#include "engine/scene/idle_motion.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

COMPONENT(IdleMotion)

void IdleMotion::OnStart() {
    SceneObject& object = Object();
    auto start = [this](const Tween& motion) { motion.Easing(Ease::InOutSine).Delay(_delay).BackAndForth(); };
    // Neutral values start no tween: a zero move, a scale of 1, a turn of 0.
    if (_move != Vector2()) start(MoveLocalTo(object, object.LocalPosition().XY() + _move, _seconds));
    if (_scale != 1) start(ScaleTo(object, object.LocalScale() * _scale, _seconds));
    if (_turn != 0) start(TurnBy(object, _turn, _seconds));
}
