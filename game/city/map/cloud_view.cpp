#include "game/city/map/cloud_view.h"

#include "engine/base/random.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/sprite.h"

COMPONENT(CloudView)

void CloudView::OnStart() {
    _basePosition = Object().Position().XY();
    if (_moveSpeed > 0) Sway();
}

void CloudView::Sway() {
    Vector2 target = _basePosition + Random::Shared().Direction() * _moveAmplitude;
    float seconds = Distance(Object().Position().XY(), target) / _moveSpeed;
    _movement = MoveTo(Object(), target, seconds).Easing(_moveEase).Then([this] { Sway(); });
}

void CloudView::FadeOut() {
    _movement.Kill();
    FadeTo(Object().Find<Sprite>(), 0, _fadeTime);
}
