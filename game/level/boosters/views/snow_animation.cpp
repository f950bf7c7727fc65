#include "game/level/boosters/views/snow_animation.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

COMPONENT(SnowAnimation)

void SnowAnimation::SetSnow(bool isShown) {
    _fading.Kill();
    Tween fading = Sequence(this);
    for (const auto& snow : _snow) {
        if (isShown) {
            snow->Object().SetActive(true);
            snow->SetAlpha(0);
        }
        fading.Join(FadeTo(snow, isShown ? 1.0f : 0.0f, _animationTime));
    }
    _fading = fading;
}
