#include "game/kitchen/dishes/animation/custom_animation_command.h"

#include "engine/base/describe.h"

DESCRIBED(DurationModel)
