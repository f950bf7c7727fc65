#include "game/kitchen/dishes/custom_animation_command.h"

#include "engine/base/describe.h"

DESCRIBED(DurationModel)
