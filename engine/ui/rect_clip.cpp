/*
 * Narrows the object's own rectangle from the right by the fill.
 */
#include "engine/ui/rect_clip.h"

#include "engine/scene/component_class.h"

COMPONENT(RectClip)

Rect RectClip::Area() const {
    Rect area = UiRect::Of(Object()).Area();
    area.Max.X = area.Min.X + area.Width() * _fill;
    return area;
}
