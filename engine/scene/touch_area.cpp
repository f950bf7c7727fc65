#include "engine/scene/touch_area.h"

#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"

COMPONENT(TouchArea)

TouchArea* TouchArea::Find(::Scene& scene, Vector2 worldPoint) {
    scene.Drawing().Update(scene.TopObjects());
    const std::vector<DrawItem>& items = scene.Drawing().World();
    for (auto item = items.rbegin(); item != items.rend(); ++item)
        if (auto* area = dynamic_cast<TouchArea*>(item->What); area && area->IsShown() && area->Covers(worldPoint))
            return area;
    return nullptr;
}
