#include "game/ui/widgets/heart_bounce.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

COMPONENT(HeathIconBounceAnimation)

void HeathIconBounceAnimation::DoAnimation() {
    if (!IsActive()) return;
    _isAnimating = true;
    _sequence.Kill();
    _sequence = Sequence(this)
                    .Append(ScaleTo(this, 1.2f, 0.15f).Easing(Ease::OutSine))
                    .Append([this] { _isAnimating = false; })
                    .Append(ScaleTo(this, 0.8f, 0.3f).Easing(Ease::InSine))
                    .Append(ScaleTo(this, 1, 0.3f).Easing(Ease::Linear));
}
