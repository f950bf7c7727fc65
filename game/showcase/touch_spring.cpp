#include "game/showcase/touch_spring.h"

#include "engine/device/sound.h"
#include "engine/device/touch.h"
#include "engine/scene/camera.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/scene.h"
#include "engine/scene/touch_area.h"

COMPONENT(TouchSpring)

void TouchSpring::OnCreated() {
    _restScale = Object().LocalScale();
    Touch::Down().Subscribe(this, &TouchSpring::OnTouchDown);
}

void TouchSpring::OnTouchDown(Finger& finger) {
    Camera* camera = Scene().MainCamera();
    if (finger.BeganOverUi || finger.IsUsed || !camera) return;
    TouchArea* touched = TouchArea::Find(Scene(), camera->ToWorld(finger.Position));
    if (touched && &touched->Object() == &Object()) Spring();
}

void TouchSpring::Spring() {
    if (!_sound.empty()) Sound::Play(_sound);
    SceneObject& object = Object();
    KillTweensOf(&object);
    object.SetLocalScale(_restScale);
    Sequence(&object)
        .Append(ScaleTo(object, _restScale * Vector2{1.05f, 0.92f}, 0.06f).Easing(Ease::OutQuad))
        .Append(ScaleTo(object, _restScale * Vector2{0.97f, 1.06f}, 0.1f).Easing(Ease::InOutSine))
        .Append(ScaleTo(object, _restScale, 0.14f).Easing(Ease::OutBack));
}
