/*
 * The nearest or any farther place rule, the object's own included, settles it.
 */
#include "engine/scene/pixel_size.h"

#include "engine/scene/scene_object.h"

float PixelSize(const SceneObject& object) {
    for (const SceneObject* one = &object; one; one = one->Parent())
        if (one->GetPlaceRule()) return 1;
    return 1 / 108.0f;
}
