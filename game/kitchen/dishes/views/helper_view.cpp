#include "game/kitchen/dishes/views/helper_view.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

COMPONENT(HelperView)

void HelperView::Activate() {
    constexpr float Rest = 0.2f, SmallRays = 0.2f, FaintShine = 0.5f;
    _rays->SetLocalScale(1);
    _shine->SetColor(Color(1, 1, 1, 1));
    _shining.Kill();
    _shining = Sequence(this)
                   .Wait(Rest)
                   .Append(ScaleTo(_rays, SmallRays, _raysAnimationDuration / 2))
                   .Join(FadeTo(_shine, FaintShine, _shineAnimationDuration / 2))
                   .Append(ScaleTo(_rays, 1, _raysAnimationDuration / 2).Easing(Ease::InCubic))
                   .Join(FadeTo(_shine, 1, _shineAnimationDuration / 2))
                   .Loop();
    _helpObject->SetActive(true);
}

void HelperView::Deactivate() {
    _shining.Kill();
    _helpObject->SetActive(false);
}
