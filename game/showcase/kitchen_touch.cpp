#include "game/showcase/kitchen_touch.h"

#include "engine/device/touch.h"
#include "engine/scene/camera.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/scene/touch_area.h"

COMPONENT(KitchenTouch)

void KitchenTouch::OnCreated() { Touch::Down().Subscribe(this, &KitchenTouch::OnTouchDown); }

void KitchenTouch::OnTouchDown(Finger& finger) {
    Camera* camera = Scene().MainCamera();
    if (finger.BeganOverUi || finger.IsUsed || !camera) return;
    if (TouchArea* touched = TouchArea::Find(Scene(), camera->ToWorld(finger.Position)))
        if (auto* thing = touched->Object().Find<Touchable>()) thing->OnTouched();
}
