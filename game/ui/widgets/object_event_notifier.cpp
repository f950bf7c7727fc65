/*
 * Registers a component that passes on OnEnabled and OnStart; listeners must subscribe before
 * those calls.
 */
#include "game/ui/widgets/object_event_notifier.h"

#include "engine/scene/component_class.h"

COMPONENT(SceneObjectEventNotifier)
