#include "game/ui/widgets/goal_snow.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

COMPONENT(GoalProgressSnowAnimation)

void GoalProgressSnowAnimation::SetSnow(bool isSnowing) {
    Moved<Drawn> snow(_snow.Get());
    _animation.Kill();
    if (!isSnowing) {
        _animation = Sequence(this).Append(ColorTo(snow, Color{1, 1, 1, 0}, _animationTime));
        return;
    }
    _snow->Object().SetActive(true);
    _snow->SetColor(Color{1, 1, 1, 0});
    _animation = Sequence(this).Append(ColorTo(snow, Color{}, _animationTime));
}
