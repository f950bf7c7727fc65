/*
 * Sets an object's rectangle to the size listed for a type; if a type is listed twice, the first
 * entry counts.
 */
#include "game/ui/widgets/size_mode.h"

#include "engine/scene/component_class.h"

#include <algorithm>

DESCRIBED(SizeMode)
COMPONENT(SizeModeController)

void SizeModeController::SetSize(SizeModeType type) {
    auto mode =
        std::find_if(_sizes.begin(), _sizes.end(), [type](const SizeMode& one) { return one.SizeModeType == type; });
    if (mode != _sizes.end()) UiRect::Of(Object()).SetSize(mode->Size);
}
