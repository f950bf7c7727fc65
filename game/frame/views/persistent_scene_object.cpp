/*
 * Keeps the topmost object above this one, not just its own, across scenes.
 */
#include "game/frame/views/persistent_scene_object.h"

#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"

COMPONENT(PersistentSceneObject)

void PersistentSceneObject::OnCreated() { Stage::KeepAcrossScenes(Object().Topmost()); }
