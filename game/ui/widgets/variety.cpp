#include "game/ui/widgets/variety.h"

#include "engine/base/random.h"
#include "engine/scene/component_class.h"
#include "engine/scene/skeleton.h"
#include "engine/scene/sprite.h"

#include <cmath>

COMPONENT(DelayAfterInstantiate)
COMPONENT(MeshRendererMaterialReplacer)

void DelayAfterInstantiate::OnStart() {
    if (_startMaxDelay > 0 && Object().Find<Skeleton>()) StartTask(this, Run(*this));
}

Task<> DelayAfterInstantiate::Run(DelayAfterInstantiate& delay) {
    delay.Object().SetActive(false);
    float seconds = std::trunc(Random::Shared().Between(delay._startMinDelay, delay._startMaxDelay));
    co_await Delay(seconds);
    delay.Object().SetActive(true);
    delay.Object().Find<Skeleton>()->Restart();
    delay.ActionAfterDelay();
}

void MeshRendererMaterialReplacer::OnStart() {
    if (_replaceOnStart) RandomColor();
}

void MeshRendererMaterialReplacer::RandomColor() {
    if (_materials.empty()) return;
    const std::string& look = Random::Shared().Pick(_materials);
    if (auto* skeleton = Object().Find<Skeleton>())
        skeleton->SetSkin(look);
    else if (auto* sprite = Object().Find<Sprite>())
        sprite->SetPicture(Pictures::Get(look));
}
