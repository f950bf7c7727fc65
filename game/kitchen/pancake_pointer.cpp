#include "game/kitchen/pancake_pointer.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

COMPONENT(PancakePointerAnimation)

void PancakePointerAnimation::OnEnabled() {
    _sequence.Kill();
    _sequence = Sequence(this);
    float begins = 0;
    for (const Ref<Drawn>& light : _lights) {
        light->SetColor(_lights.front()->Color().WithAlpha(0));
        if (_instantFlashing)
            _sequence.Append([light] { light->SetAlpha(1); }).Wait(_delayBetweenLight).Append([light] {
                light->SetAlpha(0);
            });
        else
            _sequence.Insert(begins, FadeTo(light, 1, _fadeDuration).Easing(Ease::Flash, 2));
        begins += _delayBetweenLight;
    }
    _sequence.Wait(_startDelay).Loop();
}
