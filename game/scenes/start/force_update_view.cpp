#include "game/scenes/start/force_update_view.h"

#include "engine/scene/component_class.h"

COMPONENT(ForceUpdateView)
