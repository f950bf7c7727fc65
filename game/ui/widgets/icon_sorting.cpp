#include "game/ui/widgets/icon_sorting.h"

#include "engine/scene/component_class.h"

COMPONENT(SortingComponentUI)
