#include "engine/ui/rect_clip.h"

#include "engine/scene/component_class.h"

COMPONENT(RectClip)
